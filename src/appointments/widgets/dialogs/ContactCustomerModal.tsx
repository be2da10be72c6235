/*
 * Lets the person call, message or copy the number of one customer of a visit. The exported
 * component mounts the inner dialog just while it is open, so the picked customer and the result
 * of copying are forgotten on closing. The inner dialog resolves the picked customer, reads their
 * record for a newer number and hands that number down. The list of actions then opens an address
 * or writes to the clipboard, and keeps its own state for how the copying went.
 */
import { useQuery } from "@tanstack/react-query";
import { useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { SETTINGS } from "../../../core/configuration/settings.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { describeCustomerQuery } from "../../../customers/records/customerQuery.ts";
import { useShouldHideCustomerContacts } from "../../../customers/records/useShouldHideCustomerContacts.ts";
import { ActionItem } from "../../../design-system/display/actions/ActionItem.tsx";
import { MobilePaddingDialog } from "../../../design-system/display/formHelpers/MobilePaddingDialog.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Overlay } from "../../../design-system/overlays/Overlay.tsx";
import { ButtonTabs } from "../../../design-system/tabs/ButtonTabs.tsx";
import { SectionHeader } from "../../../design-system/typography/SectionHeader.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import type { BookingDialogProps } from "./BookingDialogProps.ts";

export interface ContactCustomerModalProps extends BookingDialogProps {
  /** With the numbers that the visit has. */
  customers: readonly { customerId?: string | undefined; name: string; phoneNumber: string }[];
}

/** In ms. */
const COPIED_SHOWS_FOR = 1500;

export const ContactCustomerModal = (props: ContactCustomerModalProps) =>
  props.isOpen && <OpenDialog {...props} />;

function OpenDialog({ customers, setOpen }: ContactCustomerModalProps) {
  const { t } = useTranslation();
  const { shouldHideContacts, maskPhoneIfNeeded } = useShouldHideCustomerContacts();
  // An index rather than an id, since `customerId` may be missing.
  const [picked, setPicked] = useState(0);
  // Falls back to the first customer if the list has shrunk: with `picked` at 2 and two customers
  // left, `customers[2]` is undefined and `customers[0]` is taken. An empty list leaves this
  // undefined, and a text replaces the actions.
  const selected = customers[picked] ?? customers[0];
  const { business } = useAppContext();
  // Her number may have been corrected since she was booked.
  const { data: record, isFetching } = useQuery(
    describeCustomerQuery(business?.businessId, selected?.customerId),
  );
  // With `||`, an empty number in the record also falls back to the one from the visit, which `??`
  // would not do.
  const number = record?.customerPhoneNo || selected?.phoneNumber || "";
  // The header shows the masked form. The actions get the full number, so they are disabled where
  // contacts are hidden.
  const description = number && `${t("PhoneNumber")}: ${maskPhoneIfNeeded(number)}`;
  return (
    <Overlay
      isOpen
      setOpen={setOpen}
      aria-label={t("ContactCustomer")}
      header={<SectionHeader description={description}>{t("ContactCustomer")}</SectionHeader>}
      containerStyle={{ maxWidth: 520 }}
      drawerHeight={0.55}
    >
      <MobilePaddingDialog>
        <Stack>
          {customers.length > 1 && (
            <ButtonTabs
              aria-label={t("Customers")}
              items={customers.map(({ name }, index) => ({ id: String(index), label: name }))}
              selectedItem={String(picked)}
              onItemSelected={(id) => setPicked(Number(id))}
            />
          )}
          {selected ? (
            <ContactActions
              key={number}
              number={number}
              isDisabled={!number || isFetching || shouldHideContacts}
            />
          ) : (
            <Text $colorTheme="subtle">{t("NoCustomerSelected")}</Text>
          )}
        </Stack>
      </MobilePaddingDialog>
    </Overlay>
  );
}

/**
 * Keyed by the number, so a new number mounts it afresh and "Copied" cannot linger beside a number
 * that was not copied. It is disabled during a fetch, as the number may still change.
 */
function ContactActions({ number, isDisabled }: { number: string; isDisabled: boolean }) {
  const { t } = useTranslation();
  // Undefined before a try and after the tick has expired. Being an object, a second copy is a new
  // value that reruns the effect and restarts the timer, which a repeated `true` would not.
  const [copy, setCopy] = useState<{ isDone: boolean }>();
  useEffect(() => {
    // A refusal has no timer and stays until a later copy succeeds or the number changes.
    if (!copy?.isDone) return;
    const timer = setTimeout(() => setCopy(undefined), COPIED_SHOWS_FOR);
    return () => clearTimeout(timer);
  }, [copy]);

  const open = (address: string) => window.open(address, "_blank", "noopener,noreferrer");
  async function copyNumber() {
    // Catches a refused permission, and also the TypeError on pages where the browser offers no
    // `navigator.clipboard`.
    try {
      await navigator.clipboard.writeText(number);
      setCopy({ isDone: true });
    } catch {
      setCopy({ isDone: false });
    }
  }
  // The chat address gets just digits and plus signs, so "+1 (555) 010-200" becomes "+1555010200",
  // while `tel:` takes the number as it stands.
  return (
    <>
      <ActionItem
        iconName="phone"
        title={t("Call")}
        isDisabled={isDisabled}
        onClick={() => open(`tel:${number}`)}
      />
      <ActionItem
        iconName="whatsapp"
        title={t("SendWhatsappConfirmation")}
        isDisabled={isDisabled}
        onClick={() => open(`${SETTINGS.whatsappChat}/${number.replace(/[^+\d]/g, "")}`)}
      />
      <ActionItem
        iconName={copy?.isDone ? "tick" : "copy"}
        title={t(copy?.isDone ? "Copied" : "CopyPhoneNumber")}
        isDisabled={isDisabled}
        onClick={() => void copyNumber()}
      />
      {copy?.isDone === false && <Text $colorTheme="danger">{t("CopyRefused")}</Text>}
    </>
  );
}
