import { useVirtualizer } from "@tanstack/react-virtual";
import { useLayoutEffect, useMemo } from "react";
import { Trans, useTranslation } from "react-i18next";
import { useLocation } from "react-router";
import { useCommissionPatterns } from "../../../catalogue/records/useCommissionPatterns.ts";
import { useCommissionSettings } from "../../../catalogue/records/useCommissionSettings.ts";
import { useRewardPrograms } from "../../../catalogue/records/useRewardPrograms.ts";
import { useServices } from "../../../catalogue/records/useServices.ts";
import { buildCatalogueListLink } from "../../../core/addresses/catalogueLinks.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { useContainerSize } from "../../../design-system/buttons/useContainerSize.ts";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { Toast } from "../../../design-system/toasts/Toast.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { computeTileGeometry, cutIntoRows, TILE_GAP } from "../../records/menuEntries.ts";
import { usePosSettings } from "../../records/usePosSettings.ts";
import { openBeside } from "../openBeside.ts";
import { CHECKOUT_SEARCH_CONTEXT } from "../store/CheckoutData.ts";
import { useCheckoutActions, useCheckoutStore } from "../store/useCheckoutStore.ts";
import { MenuTile, needsCustomer } from "./MenuTile.tsx";
import styles from "./menu.module.css";
import type { Menu } from "./useMenuEntries.ts";

export interface MenuTileGridProps {
  menu: Menu;
}

const LOADING_ROWS = 2;

/** Draws the rows in view and five on each side of them. */
export function MenuTileGrid({ menu }: MenuTileGridProps) {
  const { entries, failedList, viewKey } = menu;
  const mode = useCheckoutStore((state) =>
    state.posSettings?.tileDisplayMode === "image" ? "image" : "text",
  );
  const { containerRef: widthRef, containerSize } = useContainerSize();
  const { tilesPerRow, tileWidth, rowHeight } = computeTileGeometry(containerSize.width, mode);
  const gridTemplateColumns = `repeat(${tilesPerRow}, ${tileWidth}px)`;
  const rows = useMemo(() => cutIntoRows(entries, tilesPerRow), [entries, tilesPerRow]);
  const virtualizer = useVirtualizer({
    count: containerSize.width > 0 ? rows.length : 0,
    // Its child is what is measured, so that the scroll bar takes nothing from the tiles.
    getScrollElement: () => widthRef.current?.parentElement ?? null,
    estimateSize: () => rowHeight,
    getItemKey: useMemo(() => (row: number) => `${rowHeight} ${row}`, [rowHeight]),
    overscan: 5,
    paddingStart: TILE_GAP,
  });

  useLayoutEffect(() => {
    if (viewKey) widthRef.current?.parentElement?.scrollTo({ top: 0 });
  }, [viewKey, widthRef]);

  return (
    <>
      <div className={styles.banners}>
        <ReadingFailure failure={failedList?.error ?? null} onRetry={() => failedList?.refreshData()} />
        {!failedList && <SettingsFailure />}
        {!menu.isCustom && needsCustomer(menu.kind) && <NoCustomerBanner />}
      </div>
      <div className={styles.scroller}>
        <div ref={widthRef}>
          {rows.length === 0 && menu.isLoading && (
            <div className={styles.loading} style={{ gridTemplateColumns }}>
              {[...Array(LOADING_ROWS * tilesPerRow).keys()].map((tile) => (
                <Skeleton key={tile} skeletonMinHeight={rowHeight - TILE_GAP} />
              ))}
            </div>
          )}
          {rows.length === 0 && !menu.isLoading && !menu.isUnread && <NoTiles menu={menu} />}
          <div className={styles.rows} style={{ height: virtualizer.getTotalSize() }}>
            {virtualizer.getVirtualItems().map(({ key, index, start }) => (
              <div key={key} data-tile-row className={styles.row} style={{ top: start, gridTemplateColumns }}>
                {rows[index]?.map((entry) => (
                  <MenuTile key={`${entry.type} ${entry.id}`} {...entry} mode={mode} />
                ))}
              </div>
            ))}
          </div>
          {rows.length > 0 && <MenuGridNotice menu={menu} />}
        </div>
      </div>
    </>
  );
}

/** Without these a sale would go without its tax, its commission or its points. */
function SettingsFailure() {
  // A sale that the address asks for waits for the services, whichever tab is open.
  const services = useServices();
  const awaited = useLocation().search ? [services] : [];
  const failed = [
    usePosSettings(),
    useCommissionSettings(),
    useCommissionPatterns(),
    useRewardPrograms(),
    ...awaited,
  ].filter(({ error }) => error);
  return (
    <ReadingFailure
      failure={failed[0]?.error ?? null}
      onRetry={() => failed.map(({ refetch }) => refetch())}
    />
  );
}

function NoCustomerBanner() {
  const { t } = useTranslation();
  const hasCustomer = useCheckoutStore((state) => Boolean(state.currentCart.customer?.customerId));
  if (hasCustomer) return null;
  return (
    <Toast
      toastId="no-customer"
      variant="banner"
      size="small"
      color="warning"
      iconName="info"
      hideClose
      title={t("NoCustomerSelected")}
    />
  );
}

function useMenuWays() {
  const actions = useCheckoutActions();
  return {
    openLayout: () => openBeside(ROUTES.SETTINGS_CHECKOUT_MENU_LAYOUT),
    clearFilters() {
      actions.onSelectedMenuTagChanged(null);
      actions.onSearchBoxReset(CHECKOUT_SEARCH_CONTEXT.CATALOGUE);
      actions.onSearchBoxExpanded(CHECKOUT_SEARCH_CONTEXT.CATALOGUE, false);
    },
  };
}

function NoTiles({ menu: { isCustom, kind, hasItems, hasActiveFilters } }: MenuTileGridProps) {
  const { t } = useTranslation();
  const { openLayout, clearFilters } = useMenuWays();
  const type = t(kind);
  const say = (title: string, text: string, action: string | false, onPress: () => void) => (
    <div className={styles.empty}>
      <EmptyState title={title} actions={action && <Button onPress={onPress}>{action}</Button>}>
        {text}
      </EmptyState>
    </div>
  );
  if (hasItems) {
    return say(
      t("NoMatchingItems"),
      t("NoMatchingItemsDescription"),
      hasActiveFilters && t("ClearFilters"),
      clearFilters,
    );
  }
  if (isCustom) {
    return say(
      t("NoCustomLayoutSet"),
      t("NoCustomLayoutSetDescription"),
      t("ConfigureMenuLayout"),
      openLayout,
    );
  }
  return say(
    t("NoItemsAvailable", { type }),
    t("NoItemsDescription", { type }),
    t("AddItems", { type }),
    () => openBeside(buildCatalogueListLink(kind)),
  );
}

/** Reminds of what is not shown, and keeps room below the last row for what floats above the page. */
function MenuGridNotice({ menu: { isCustom, hasActiveFilters } }: MenuTileGridProps) {
  const { openLayout, clearFilters } = useMenuWays();
  const link = (onClick: () => void) => ({
    1: <button type="button" className={styles.link} onClick={onClick} />,
  });
  return (
    <div className={styles.notice}>
      {hasActiveFilters && (
        <Text $preset="subtitle">
          <Trans i18nKey="FiltersActiveReminder" components={link(clearFilters)} />
        </Text>
      )}
      {isCustom && (
        <Text $preset="subtitle">
          <Trans i18nKey="CustomViewReminder" components={link(openLayout)} />
        </Text>
      )}
    </div>
  );
}
