/*
 * Shows the link to a booking as a QR code and as text, and offers to copy it or to write a
 * message about it. The open dialog switches between a main view and a message view, with the link
 * card on top of both. It reads the booking again when it opens and passes the result to the
 * message state, which the composer in the body and the actions in the footer share. Toasts for
 * both ways of copying appear in one stack inside the dialog.
 */
import { useIsFetching } from "@tanstack/react-query";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { buildManageBookingLink } from "../../../core/addresses/appointmentLinks.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { ActionItem } from "../../../design-system/display/actions/ActionItem.tsx";
import { MobilePaddingDialog } from "../../../design-system/display/formHelpers/MobilePaddingDialog.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Link } from "../../../design-system/links/Link.tsx";
import { QrCode } from "../../../design-system/media/QrCode.tsx";
import { Overlay } from "../../../design-system/overlays/Overlay.tsx";
import { useAppointmentDetailsData } from "../../records/useAppointmentDetailsData.ts";
import { useTessaroShare } from "../../records/useTessaroShare.ts";
import type { BookingDialogProps } from "../dialogs/BookingDialogProps.ts";
import { MessageActions } from "./MessageActions.tsx";
import { MessageComposer } from "./MessageComposer.tsx";
import styles from "./ShareBookingModal.module.css";
import { useCopyToasts } from "./useCopyToasts.tsx";

export interface ShareBookingModalProps extends BookingDialogProps {
  /**
   * Null or undefined keeps the dialog closed, even while `isOpen` is true.
   */
  selectedBooking: Booking | null | undefined;
}

/** Hands a customer the link to their booking, bare or in a message. */
export const ShareBookingModal = ({ isOpen, setOpen, selectedBooking }: ShareBookingModalProps) =>
  isOpen &&
  selectedBooking && (
    <OpenDialog key={selectedBooking.bookingId} booking={selectedBooking} setOpen={setOpen} />
  );

/**
 * Exists only while the dialog is open, and is keyed by the booking's id. Closing it or changing
 * to another booking therefore throws its state away, and the next one starts in the main view.
 */
function OpenDialog({ booking: shown, setOpen }: Pick<BookingDialogProps, "setOpen"> & { booking: Booking }) {
  const { t } = useTranslation();
  const businessShortcode = useAppContext().business?.shortcode ?? "";
  // The page behind may have been open for hours.
  const reading = useAppointmentDetailsData(shown);
  // Until the read has delivered a booking, the one handed in is used, so the link and the message
  // have something to show from the first render.
  const { booking = shown } = reading;
  const { bookingId, businessId = "", branchId = "" } = shown;
  // The key takes its ids from the booking handed in, so it stays the same when the fresh copy
  // arrives. `useIsFetching` counts the running fetches under this key, which includes a refetch
  // while older data is already on screen. The footer buttons show as loading for that time.
  const queryKey = QUERY_KEYS.bookings.details(bookingId, businessId, branchId);
  const isReading = useIsFetching({ queryKey }) > 0;
  // Called here and not in the composer, because the footer needs the same state. What the hook
  // holds also outlives a step back to the main view, which unmounts the composer.
  const share = useTessaroShare({ dataType: "booking", data: { booking } });
  const { copy, toastStack } = useCopyToasts();
  const [view, setView] = useState<"main" | "custom-template">("main");
  const link = buildManageBookingLink({ bookingId: booking.bookingId, businessShortcode });
  // The views differ in how they are left: Done closes the dialog, while the back action of the
  // message view only returns to the main view.
  const frame =
    view === "main"
      ? {
          header: t("ShareFieldd", { field: t("Appointment") }),
          doneAction: { label: t("Done"), onPress: () => setOpen(false) },
        }
      : {
          header: t("AppointmentCustomMessage"),
          onNavigateBack: () => setView("main"),
          footer: <MessageActions share={share} isReading={isReading} copy={copy} />,
        };
  return (
    <Overlay isOpen setOpen={setOpen} {...frame}>
      <MobilePaddingDialog>
        <Stack>
          <BookingLinkCard bookingLink={link} />
          {view === "main" ? (
            <>
              <ActionItem
                iconName="copy"
                title={t("CopyLInk")}
                onClick={() => void copy(link, { title: t("LinkCopied"), children: link })}
              />
              <ActionItem
                iconName="custom"
                title={t("GenerateCustomMessage")}
                onClick={() => setView("custom-template")}
              />
            </>
          ) : (
            <MessageComposer share={share} reading={reading} />
          )}
          {toastStack}
        </Stack>
      </MobilePaddingDialog>
    </Overlay>
  );
}

/**
 * The code and the visible text are made from the same string, so scanning and clicking lead to
 * the same address.
 */
const BookingLinkCard = ({ bookingLink }: { bookingLink: string }) => (
  <div className={styles.linkCard}>
    <QrCode hyperlink={bookingLink} size="small" />
    <Link variant="with-arrow" external inline href={bookingLink}>
      {bookingLink}
    </Link>
  </div>
);
