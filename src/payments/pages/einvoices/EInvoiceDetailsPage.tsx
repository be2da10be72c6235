/*
 * Shows one e-invoice by the id in the address, with a preview, news about its submission and a
 * PDF to download. The page component reads the document and decides between failure, skeleton,
 * not found and the invoice itself. The invoice component turns the raw document into printable
 * values and holds the chosen paper size, which the preview changes and the PDF follows. News
 * comes either from the document or from the navigation state that led here.
 */
import { useMemo, useState } from "react";
import { useTranslation } from "react-i18next";
import { useLocation, useParams } from "react-router";
import type { EInvoiceDocument } from "../../../../contracts/records/EInvoiceDocument.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { buildInvoiceDetailsLink } from "../../../core/addresses/recordLinks.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { useShouldHideCustomerContacts } from "../../../customers/records/useShouldHideCustomerContacts.ts";
import { TileButton } from "../../../design-system/buttons/TileButton.tsx";
import { Card } from "../../../design-system/cards/Card.tsx";
import { ScrollableContainerWithGap } from "../../../design-system/display/pageBodies/ScrollableContainerWithGap.tsx";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { usePdfDownload } from "../../../design-system/pdf/usePdfDownload.ts";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { ToastBanner } from "../../../design-system/toasts/ToastBanner.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { RecordNotFound } from "../../../shell/record/RecordNotFound.tsx";
import { isJustCreated, readEInvoice } from "../../records/readEInvoice.ts";
import { useBusinessCurrency } from "../../records/useBusinessCurrency.ts";
import { useEInvoiceDocument } from "../../records/useEInvoices.ts";
import { EINVOICE_SIZE } from "./EINVOICE_SIZE.ts";
import styles from "./EInvoiceDetailsPage.module.css";
import { EInvoicePreviewCard } from "./EInvoicePreviewCard.tsx";
import type { EInvoiceSheetProps } from "./EInvoiceSheet.tsx";

export function EInvoiceDetailsPage() {
  const { t } = useTranslation();
  // A missing id becomes an empty string, for which the last breadcrumb shows a dash.
  const { id = "" } = useParams();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { canView } = useCanUserAccessThisPage({ href: ROUTES.INVOICE_DETAILS });
  // No id is handed over for a user who may not view the page. In the answer, undefined means not
  // read yet and null means that there is no such document, so the two must not be merged into one
  // falsy check.
  const { data: document, error, refetch } = useEInvoiceDocument(canView ? id : undefined);
  const items = [
    { label: t("Invoice"), href: ROUTES.INVOICE },
    { label: id || "-", href: buildInvoiceDetailsLink({ id }) },
  ];
  // A failure does not hide a document that is already there; both are then shown. The skeleton
  // needs the absence of an error, or it would go on beside the failure. The key starts the
  // invoice afresh for another id, which also puts the size back to A5.
  return (
    <PageLayout
      href={ROUTES.INVOICE_DETAILS}
      headerSlot={
        <PageHeader
          title={t("Invoice Details")}
          description={t("Review submitted invoice details.")}
          breadcrumbs={{ items, isMobile: isSmallScreen }}
        />
      }
    >
      <ScrollableContainerWithGap>
        <ReadingFailure failure={error} onRetry={refetch} />
        {document && <EInvoice key={id} document={document} />}
        {document === null && <RecordNotFound name={t("E-Invoice")} listHref={ROUTES.INVOICE} />}
        {document === undefined && !error && <Skeleton skeletonMinHeight={480} />}
      </ScrollableContainerWithGap>
    </PageLayout>
  );
}

function EInvoice({ document }: { document: EInvoiceDocument }) {
  const { t } = useTranslation();
  // Kept here because two cards need it: choosing A4 in the preview also makes the download an A4
  // page named invoice-A4.pdf.
  const [size, setSize] = useState<EINVOICE_SIZE>(EINVOICE_SIZE.S_A5);
  // The document is read again only when it changes, and not when the size does.
  const invoice = useMemo(() => readEInvoice(document), [document]);
  const { shouldHideContacts } = useShouldHideCustomerContacts();
  const withoutContacts = { ...invoice, buyer: { ...invoice.buyer, telephone: "", email: "" } };
  // A record need not tell its result; the submission that leads here does.
  const isRejected = useLocation().state?.isRejected === true || document.result === "rejected";
  // Rejection goes first: a document that is both new and rejected gets the banner and no success
  // card. An older document that was not rejected gets neither.
  return (
    <div className={styles.frame}>
      <EInvoicePreviewCard
        invoice={shouldHideContacts ? withoutContacts : invoice}
        size={size}
        onSizeChange={setSize}
      />
      <div className={styles.cards}>
        {isRejected && (
          <div className={styles.news}>
            <ToastBanner toastId="rejected" color="danger" iconName="error" title={t("Rejected")} hideClose>
              {t("EInvoiceRejected")}
            </ToastBanner>
          </div>
        )}
        {!isRejected && isJustCreated(document) && <EInvoiceSuccessCard invoiceId={invoice.documentUid} />}
        <EInvoiceShareCard invoice={invoice} size={size} />
      </div>
    </div>
  );
}

/**
 * Names the document by its documentUid, which goes into both sentences, and not by the invoice
 * code that titles the PDF.
 */
function EInvoiceSuccessCard({ invoiceId }: { invoiceId: string }) {
  const { t } = useTranslation();
  return (
    <div className={styles.news}>
      <Card>
        <Stack $size="S_100">
          <Icon iconName="successful" size="large" color="success" />
          <Text $preset="h3">{t("Success")}</Text>
          <Text>{t("EinvoiceSucess", { invoiceId })}</Text>
          <Text $colorTheme="subtle">{t("EInvoiceCreated", { invoiceId })}</Text>
        </Stack>
      </Card>
    </div>
  );
}

function EInvoiceShareCard({ invoice, size }: EInvoiceSheetProps) {
  const { t } = useTranslation();
  // The business's currency and not the invoice's own; the PDF uses it to format its A4 amounts.
  const currency = useBusinessCurrency();
  const { download, isLoading } = usePdfDownload({
    async document() {
      // Imported on the press of the button, because this module brings the PDF renderer along. A
      // static import would load it with the page for people who only look.
      const { EInvoicePdfDocument } = await import("./EInvoicePdfDocument.tsx");
      return <EInvoicePdfDocument size={size} invoice={invoice} currency={currency} />;
    },
    fileName: `invoice-${size}.pdf`,
  });
  // The tile shows its loading state while the document is made, which includes fetching the
  // renderer the first time.
  return (
    <Card header={t("ShareInvoice...")}>
      <div>
        <TileButton iconName="document" $isLoading={isLoading} onPress={() => void download()}>
          {t("PrintPDF")}
        </TileButton>
      </div>
    </Card>
  );
}
