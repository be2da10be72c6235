/*
 * The settings page on which the checkout's menu of tabs and tiles is arranged. The outer
 * component waits for the POS settings; the editor then copies the stored layout into a store of
 * its own, which the tab bar, the tiles and the catalogue share. Edits stay in that store until
 * Save hands it the write function, which applies them to the layout and passes the stored result
 * back. The same store serves the wide and the phone layout, so a change of screen size keeps the
 * edit.
 */
import { type ReactNode, useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { useStore } from "zustand";
import type { PosMenuLayout } from "../../../../contracts/records/PosSettings.ts";
import { usePosSettings } from "../../../checkout/records/usePosSettings.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { logger } from "../../../core/logging/logger.ts";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { ScrollableContainer } from "../../../design-system/display/pageBodies/ScrollableContainer.tsx";
import { buildFormActions } from "../../../design-system/forms/buildFormActions.tsx";
import { useUnsavedEdits } from "../../../design-system/forms/useUnsavedEdits.ts";
import { SplitPanel } from "../../../design-system/frames/SplitPanel.tsx";
import { LoadingBlocks } from "../../../design-system/loader/LoadingBlocks.tsx";
import { Overlay } from "../../../design-system/overlays/Overlay.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { useFailureToast } from "../../../shell/record/useFailureToast.ts";
import { useFormRights } from "../../../shell/record/useFormRights.ts";
import { useSavedToast } from "../../../shell/record/useSavedToast.tsx";
import { settingsPage } from "../../widgets/settingsPage.tsx";
import { useSettingsBreadcrumbs } from "../../widgets/useSettingsBreadcrumbs.ts";
import { CatalogueLibrary } from "./CatalogueLibrary.tsx";
import { createEditPosMenuStore, type LayoutEdit, selectIsEdited } from "./createEditPosMenuStore.ts";
import { MenuTabBar } from "./MenuTabBar.tsx";
import { MenuTabTiles } from "./MenuTabTiles.tsx";
import styles from "./menuLayout.module.css";
import { useMenuLibrary } from "./useMenuLibrary.ts";

const HREF = ROUTES.SETTINGS_CHECKOUT_MENU_LAYOUT;

export const CheckoutMenuLayoutPage = settingsPage(HREF, CheckoutMenuLayout);

function CheckoutMenuLayout() {
  const { posSettings, error, refetch, updatePosSettings } = usePosSettings();
  // Only missing settings lead here. If a later reading fails while settings are at hand, the
  // editor stays mounted and keeps its edits.
  if (!posSettings) {
    return (
      <Frame>
        <ScrollableContainer>
          {error ? <ReadingFailure failure={error} onRetry={refetch} /> : <LoadingBlocks />}
        </ScrollableContainer>
      </Frame>
    );
  }
  // The edit is a function and is given the layout that updatePosSettings supplies, not the one on
  // screen. So it can be laid over what others have stored meanwhile. Only the layout is returned
  // from the change, no other setting.
  const write = async (edit: LayoutEdit) =>
    (await updatePosSettings(({ layout }) => ({ layout: edit(layout) }))).layout;
  return <MenuLayoutEditor stored={posSettings.layout} write={write} />;
}

/**
 * The layout is undefined for a business that has never stored one, and write may resolve to
 * undefined as well.
 */
interface MenuLayoutEditorProps {
  stored: PosMenuLayout | undefined;
  write: (edit: LayoutEdit) => Promise<PosMenuLayout | undefined>;
}

function MenuLayoutEditor({ stored, write }: MenuLayoutEditorProps) {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { canEdit } = useFormRights({ href: HREF });
  const tellSaved = useSavedToast();
  const tellFailure = useFailureToast();
  const library = useMenuLibrary();
  // Created once for the life of the editor. A store made at each drawing would throw the edits
  // away.
  const [store] = useState(() => createEditPosMenuStore(stored));
  const isSubmitting = useStore(store, (state) => state.isSubmitting);
  // Reports unsaved work for as long as the store differs from what it counts as stored.
  useUnsavedEdits(useStore(store, selectIsEdited));
  const [isLibraryOpen, setLibraryOpen] = useState(false);
  const { onInitSettings, onResetLayoutSettings, onLayoutSettingsSaved } = store.getState();
  // The store above takes the stored layout only at its creation, so each later one, as after
  // another reading, is handed over here.
  useEffect(() => onInitSettings(stored), [onInitSettings, stored]);

  // Catches every failure itself, which is why the button can call it without waiting. On failure
  // nothing is reset here, so the edit can be saved again.
  async function save() {
    try {
      // The toast depends on the result: when the store answers with something falsy, the save
      // ends silently.
      if (await onLayoutSettingsSaved(write)) tellSaved(t("MenuLayout"));
    } catch (failure) {
      logger.error("Failed to save the menu layout", failure);
      tellFailure(t("FailedToSave"), failure);
    }
  }

  // Cancel goes back to the layout as last read, not as it was when the page opened. It is blocked
  // during a save, so that the edit being written is not reset underway.
  const { largeActions, mobileActions } = buildFormActions({
    cancel: { label: t("Cancel"), onClick: () => onResetLayoutSettings(stored), isDisabled: isSubmitting },
    save: { label: t("Save"), onClick: () => void save(), isLoading: isSubmitting, isDisabled: !canEdit },
  });
  // Built once for both layouts below; they differ only in where the catalogue stands.
  const tabs = (
    <div className={styles.menu}>
      <MenuTabBar store={store} />
      <MenuTabTiles store={store} library={library} />
    </div>
  );

  if (!isSmallScreen) {
    return (
      <Frame actions={largeActions}>
        <SplitPanel
          leftPanel={tabs}
          rightPanel={<CatalogueLibrary store={store} library={library} hasHeading />}
          minLeftWidth={400}
          minRightWidth={300}
          mobileBreakpoint={0}
          persistKey="checkout-settings-menu-layout-panel"
        />
      </Frame>
    );
  }
  // On a small screen there is no room beside the tabs, so the catalogue opens over them by the
  // plus button. Its store and library live in this component, so closing the overlay loses
  // neither the search nor the tiles added.
  return (
    <Frame
      actions={
        <div className={styles.phoneActions}>
          <IconButton
            iconName="plus"
            $size="small"
            buttonName={t("CatalogueItems")}
            extraTouchPadding
            onPress={() => setLibraryOpen(true)}
          />
          {mobileActions}
        </div>
      }
    >
      {tabs}
      <Overlay
        isOpen={isLibraryOpen}
        setOpen={setLibraryOpen}
        header={t("CatalogueItems")}
        actualHeightPercentage={85}
        disableBodyScroll
      >
        <CatalogueLibrary store={store} library={library} />
      </Overlay>
    </Frame>
  );
}

/**
 * Used while loading as well as around the editor, so the header stays the same. Without actions,
 * as during loading or after a failed reading, it offers no buttons.
 */
function Frame({ actions, children }: { actions?: ReactNode; children: ReactNode }) {
  const title = useTranslation().t("MenuLayout");
  const items = useSettingsBreadcrumbs(HREF, title);
  return (
    <PageLayout
      href={HREF}
      headerSlot={<PageHeader variant="form" title={title} breadcrumbs={{ items }} actionsSlot={actions} />}
    >
      {children}
    </PageLayout>
  );
}
