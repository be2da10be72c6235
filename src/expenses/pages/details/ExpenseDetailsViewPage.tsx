/*
 * Shows one expense: its receipts, its facts and, where there is one, the recurring template
 * behind it. The id from the address drives `useExpenseDetails`, and `DetailsPage` turns the
 * reading state into loading, failure or content. Permissions decide which actions appear in the
 * header, and `Actions` leads to the edit page or opens the delete dialog.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate, useParams } from "react-router";
import type { Expense } from "../../../../contracts/records/Expense.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { loadOnDemand } from "../../../design-system/behaviour/loadOnDemand.tsx";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { Card } from "../../../design-system/cards/Card.tsx";
import { LabelledValue } from "../../../design-system/display/values/LabelledValue.tsx";
import { PartNotLoaded } from "../../../design-system/loader/PartNotLoaded.tsx";
import { ButtonsGroup } from "../../../design-system/overlays/ButtonsGroup.tsx";
import { MoreMenu } from "../../../design-system/popovers/MoreMenu.tsx";
import { buildExpenseDetailsLink, buildExpenseEditLink } from "../../records/expenseLinks.ts";
import { useExpenseDetails } from "../../records/useExpenseDetails.ts";
import { ReceiptTiles } from "../../widgets/ReceiptTiles.tsx";
import { DeleteExpenseDialog } from "../DeleteExpenseDialog.tsx";
import { buildExpenseCrumbs } from "../expenseBreadcrumbs.ts";
import { DetailsPage } from "./DetailsPage.tsx";
import { FactsCard } from "./FactsCard.tsx";

/**
 * The dynamic import keeps the card's code out of this page until an expense with a recurring
 * template is shown. An empty loading card holds its place meanwhile. The import is mapped to the
 * named export that is to be rendered.
 */
const SeriesCard = loadOnDemand(async () => (await import("./SeriesCard.tsx")).SeriesCard, {
  fallback: <Card isLoading />,
  Failure: PartNotLoaded,
});

/**
 * `Actions` is keyed by the id, so moving from one expense to another resets its state and an open
 * delete question does not carry over. The receipts card depends on the first address, which
 * leaves it out for a missing list as well as an empty one.
 */
export function ExpenseDetailsViewPage() {
  const { t } = useTranslation();
  // The router types the parameter as possibly undefined; the default keeps it a string for the
  // hook and the link builder.
  const { id = "" } = useParams();
  const { formatTime } = useTimeZone();
  // Without this permission the header gets no actions at all, so deleting is offered just to
  // people who may also edit.
  const { canEdit } = useCanUserAccessThisPage({ href: ROUTES.EXPENSES_DETAILS });
  // `reading` carries the error and the retry function on to `DetailsPage`.
  const { expense, recurringTemplate, ...reading } = useExpenseDetails({ expenseId: id });
  // The fallback covers an empty description and also the time before the expense has been read,
  // so the header and the last breadcrumb have a text from the start.
  const title = expense?.description || t("Expense Details");
  return (
    <DetailsPage
      {...reading}
      href={ROUTES.EXPENSES_DETAILS}
      record={expense}
      name={t("Expense")}
      listHref={ROUTES.EXPENSES_LIST}
      header={{
        title,
        breadcrumbs: { items: buildExpenseCrumbs(t, { label: title, href: buildExpenseDetailsLink(id) }) },
        actionsSlot: canEdit && expense && <Actions key={id} expense={expense} />,
      }}
    >
      {(shown) => (
        <>
          {shown.receiptUrls?.[0] && (
            <Card header={t("Receipts")}>
              <ReceiptTiles addresses={shown.receiptUrls} />
            </Card>
          )}
          <FactsCard header={t("Expense Details")} record={shown}>
            <LabelledValue label={t("Date")}>
              {formatTime({ timestamp: shown.date, format: DATE_FORMAT.FRIENDLY_DATE })}
            </LabelledValue>
          </FactsCard>
          {recurringTemplate && <SeriesCard template={recurringTemplate} />}
        </>
      )}
    </DetailsPage>
  );
}

/**
 * Offers the same two actions as a menu on small screens and as buttons on larger ones. Both
 * layouts share `edit` and `ask`, and the dialog sits outside the choice, so a change of screen
 * size does not close it.
 */
function Actions({ expense }: { expense: Expense }) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  // Hides the menu entry on small screens and drops the button on larger ones.
  const { canDelete } = useCanUserAccessThisPage({ href: ROUTES.EXPENSES_DETAILS });
  const [isAsking, setAsking] = useState(false);
  const edit = () => void navigate(buildExpenseEditLink(expense.expenseId));
  const ask = () => setAsking(true);
  return (
    <>
      {isSmallScreen ? (
        <MoreMenu
          items={[
            { id: "edit", i18nLabel: "Edit", iconName: "edit", onClick: edit },
            { id: "delete", i18nLabel: "Delete", iconName: "delete", hidden: !canDelete, onClick: ask },
          ]}
        />
      ) : (
        <ButtonsGroup>
          {canDelete && (
            <Button $color="danger" iconName="delete" onPress={ask}>
              {t("Delete")}
            </Button>
          )}
          <SolidButton $color="brand" onPress={edit}>
            {t("Edit")}
          </SolidButton>
        </ButtonsGroup>
      )}
      <DeleteExpenseDialog record={expense} isOpen={isAsking} setOpen={setAsking} />
    </>
  );
}
