/*
 * Draws the home page as a board of widgets that can be rearranged. The permissions, the user's
 * state and the presence of a merchant decide which widgets are offered, and useWidgetBoardLayout
 * turns these into the items on the board and in the palette. The page itself holds only whether
 * the board is being edited and whether the palette is open. Its header changes its buttons with
 * the edit mode, and the reload button fetches the editing code ahead of time.
 */
import { useEffect, useMemo, useState } from "react";
import { useTranslation } from "react-i18next";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { useCanOpen } from "../../core/permissions/useCanOpen.ts";
import { useAppStore } from "../../core/session/AppContext.ts";
import type { WidgetRegistry } from "../../design-system/board/boardWidgets.ts";
import { useFocusOnEditMode } from "../../design-system/board/useFocusOnEditMode.ts";
import { prepareBoardEditing, WidgetBoard } from "../../design-system/board/WidgetBoard.tsx";
import { Button } from "../../design-system/buttons/Button.tsx";
import { IconButton } from "../../design-system/buttons/IconButton.tsx";
import { SolidButton } from "../../design-system/buttons/SolidButton.tsx";
import { EmptyState } from "../../design-system/display/EmptyState.tsx";
import { MoreMenu } from "../../design-system/popovers/MoreMenu.tsx";
import { PageHeader } from "../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../shell/header/PageLayout.tsx";
import { useDashboard } from "../records/DashboardContext.ts";
import { useMayRead } from "../records/useMayRead.ts";
import { useUserState } from "../records/useUserState.ts";
import {
  DASHBOARD_WIDGETS,
  NO_MERCHANT_WIDGETS,
  WIDGET_GROUP_LABELS,
  WIDGET_LISTS,
} from "./board/DASHBOARD_WIDGETS.tsx";
import { useWidgetBoardLayout } from "./board/useWidgetBoardLayout.ts";
import styles from "./DashboardPage.module.css";

export function DashboardPage() {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  // Until the business state is there, the page counts as having a merchant and draws the full
  // board.
  const withMerchant = useAppStore((state) => state.evaluatedBusinessState?.withMerchant ?? true);
  const board = useWidgetBoardLayout({ widgets: useOfferedWidgets(withMerchant), noMerchant: !withMerchant });
  const [isEditMode, setEditMode] = useState(false);
  const [isPaletteOpen, setPaletteOpen] = useState(false);
  // The buttons of this page change both together, so the palette opens with editing and closes
  // with "Done". The board gets the two setters separately, so it can change the mode and leave
  // the palette as it is.
  function setEditing(isEditing: boolean) {
    setEditMode(isEditing);
    setPaletteOpen(isEditing);
  }

  // The one ref goes to "Add widget" during editing and to the layout menu otherwise. The button
  // that was pressed disappears with the change of mode, and its counterpart can take the focus.
  const nextFocus = useFocusOnEditMode(isEditMode);

  // Shared by the button in the header and the one on an empty board. Only the header's also gets
  // the focus ref, so that two buttons never compete for it.
  const adding = { $size: "small", iconName: "add", onPress: () => setEditing(true) } as const;
  const actions = isEditMode ? (
    <>
      <Button {...adding} buttonRef={nextFocus} aria-label={t("AddWidget")}>
        {!isSmallScreen && t("AddWidget")}
      </Button>
      <SolidButton $size="small" iconName="tick" $color="success" onPress={() => setEditing(false)}>
        {t("Done")}
      </SolidButton>
    </>
  ) : (
    <>
      <ReloadButton />
      <MoreMenu
        buttonRef={nextFocus}
        buttonName={t("LayoutOptions")}
        items={[
          { id: "edit", i18nLabel: "EditLayout", iconName: "edit", onClick: () => setEditing(true) },
          { id: "reset", i18nLabel: "ResetLayout", iconName: "reload", onClick: board.resetLayout },
        ]}
      />
    </>
  );
  // Shown when no widget is left on the board. Resetting or adding one leads out of that state.
  const emptyActions = (
    <>
      <Button $size="small" onPress={board.resetLayout}>
        {t("Reset")}
      </Button>
      <Button {...adding}>{t("AddWidget")}</Button>
    </>
  );

  return (
    <PageLayout
      href={ROUTES.DASHBOARD}
      headerSlot={
        <PageHeader
          title={t("Home")}
          iconName="home"
          actionsSlot={withMerchant && <div className={styles.actions}>{actions}</div>}
        />
      }
    >
      <WidgetBoard
        className={styles.board}
        items={board.items}
        onItemsChange={board.handleItemsChange}
        empty={
          <EmptyState variant="table" title={t("NoWidgetsOnBoard")} actions={withMerchant && emptyActions} />
        }
        isEditable={withMerchant}
        isEditMode={isEditMode}
        onEditModeChange={setEditMode}
        enableLongPressEdit
        paletteItems={board.paletteItems}
        paletteOpen={isPaletteOpen}
        onPaletteOpenChange={setPaletteOpen}
        onAddItem={board.addWidgetToBottom}
        isMobile={isSmallScreen}
        groupLabels={Object.fromEntries(
          Object.entries(WIDGET_GROUP_LABELS).map(([key, label]) => [key, t(label)]),
        )}
      />
    </PageLayout>
  );
}

/** Whoever has this button may edit the board as well, whose code is fetched once the figures are there. */
function ReloadButton() {
  const { t } = useTranslation();
  const { loading, refreshData, isSettled } = useDashboard();
  // Waiting for the figures keeps the editing code from competing with them for the network.
  // Without a merchant this button is not drawn, so that code is not fetched here.
  useEffect(() => {
    if (isSettled) prepareBoardEditing();
  }, [isSettled]);
  return (
    <IconButton
      extraTouchPadding
      iconName="reload"
      aria-label={t("Reload")}
      $isLoading={loading}
      onPress={refreshData}
    />
  );
}

function useOfferedWidgets(withMerchant: boolean): WidgetRegistry {
  const mayRead = useMayRead();
  const canOpen = useCanOpen();
  // While the user's state is loading, or after it failed to load, the guide counts as not hidden.
  const isGuideHidden = useUserState().data?.hideOnboarding === true;
  // A widget is left out only if it has lists and the member may not read one of them. An id
  // without an entry in WIDGET_LISTS gives undefined, which is not false, so it is offered. The
  // memo keeps the registry the same object between renders until one of its inputs changes.
  return useMemo(() => {
    // The guide leads through the settings of the business.
    const isOffered = (id: string) =>
      id === "gettingStartedGuide"
        ? !isGuideHidden && canOpen(ROUTES.SETTINGS_BUSINESS)
        : WIDGET_LISTS[id]?.every(mayRead) !== false;
    // Without a merchant the widgets come from a registry of their own, and the same test of
    // rights applies to them.
    const all = Object.entries(withMerchant ? DASHBOARD_WIDGETS : NO_MERCHANT_WIDGETS);
    return Object.fromEntries(all.filter(([id]) => isOffered(id)));
  }, [withMerchant, mayRead, canOpen, isGuideHidden]);
}
