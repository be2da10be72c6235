/*
 * Draws the controls in a report's header, in one of two states. While the board is being arranged
 * there are only the add button and Done; otherwise there are reload, the report's own buttons and
 * a menu. Both states switch through the page's setEditing, and a PDF is described only when
 * printing is asked for.
 */
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useFocusOnEditMode } from "../../../design-system/board/useFocusOnEditMode.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { usePdfDownload } from "../../../design-system/pdf/usePdfDownload.ts";
import type { MenuItem } from "../../../design-system/popovers/MenuItem.ts";
import { MoreMenu } from "../../../design-system/popovers/MoreMenu.tsx";
import { useAnalytics } from "../frame/AnalyticsContext.ts";
import { renderReportPdf } from "../pdf/renderReportPdf.ts";
import type { Report, ReportPdfFile } from "./Report.ts";
import styles from "./ReportActions.module.css";

interface ReportActionsProps extends Report {
  isEditMode: boolean;
  setEditing: (isEditing: boolean) => void;
  hasAddButton?: boolean | undefined;
}

export function ReportActions(props: ReportActionsProps) {
  const { reading, pdf, menuItems = [], buttons, isEditMode, setEditing, hasAddButton } = props;
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { resetLayout } = useAnalytics();
  const printing = useReportPdf(pdf);
  // The add button holds this ref in edit mode and the menu button holds it otherwise, so in
  // either state one drawn button has it.
  const nextFocus = useFocusOnEditMode(isEditMode);

  // On a small screen only the icon is left, and the aria-label is what names the button.
  const addButton = (
    <Button
      $size="small"
      iconName="add"
      buttonRef={isEditMode ? nextFocus : undefined}
      aria-label={t("AddWidget")}
      onPress={() => setEditing(true)}
    >
      {!isSmallScreen && t("AddWidget")}
    </Button>
  );
  if (isEditMode) {
    return (
      <div className={styles.actions}>
        {addButton}
        <SolidButton $size="small" iconName="tick" $color="success" onPress={() => setEditing(false)}>
          {t("Done")}
        </SolidButton>
      </div>
    );
  }

  // With hasAddButton, a small screen gets the "add" entry here and a larger one gets the button
  // beside the menu, so the two never show together.
  const items: MenuItem[] = [
    {
      id: "add",
      i18nLabel: "AddWidget",
      iconName: "plus",
      hidden: !(hasAddButton && isSmallScreen),
      onClick: () => setEditing(true),
    },
    { id: "edit", i18nLabel: "EditLayout", iconName: "edit", onClick: () => setEditing(true) },
    {
      id: "print",
      i18nLabel: "PrintReport",
      iconName: "print",
      hidden: !pdf,
      disabled: !reading.hasAnswer || reading.loading,
      loading: printing.isLoading,
      // The disabled flag above keeps the promise made to describe: no printing before there is an
      // answer, nor while a new one loads.
      onClick: () => void printing.download(),
    },
    ...menuItems,
    { id: "reset", i18nLabel: "ResetLayout", iconName: "reload", onClick: resetLayout },
  ];
  return (
    <div className={styles.actions}>
      <IconButton
        extraTouchPadding
        iconName="reload"
        aria-label={t("Reload")}
        $isLoading={reading.loading}
        isDisabled={reading.isOver}
        onPress={() => void reading.refetch()}
      />
      {buttons}
      {hasAddButton && !isSmallScreen && addButton}
      <MoreMenu items={items} buttonRef={nextFocus} $isLoading={items.some(({ loading }) => loading)} />
    </div>
  );
}

/**
 * Hooks can't be called conditionally, so this one runs without a PDF too. The menu entry is
 * hidden then, and the throw also narrows the type for the call to describe.
 */
function useReportPdf(pdf: ReportPdfFile | undefined) {
  return usePdfDownload({
    async document() {
      if (!pdf) throw new Error("This report has no PDF");
      return renderReportPdf(await pdf.describe());
    },
    fileName: pdf?.fileName ?? "",
    dialogTitle: pdf?.dialogTitle,
  });
}
