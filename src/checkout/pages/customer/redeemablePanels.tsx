// The three tabs of what a customer can redeem.
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { isCreditPackage } from "../../../../rules/redeemables.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { ToggleRow } from "../../../design-system/choices/ToggleRow.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { TilesSkeleton } from "../../../design-system/loader/TilesSkeleton.tsx";
import { Tabs } from "../../../design-system/tabs/Tabs.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { listRedeemablePackageItems, packageItemKey } from "../../records/packageItems.ts";
import { TileGroup } from "../../widgets/TileGroup.tsx";
import { useCheckoutActions, useCheckoutStore } from "../store/useCheckoutStore.ts";
import type { CustomerViewProps } from "./CustomerViewProps.ts";
import styles from "./customer.module.css";
import { CustomerVoucherTile, HeldPackageTile, PackageItemTile } from "./redeemableTiles.tsx";

/**
 * The ids are compared with the stored preference and also serve as translation keys in the
 * panel's title, so renaming one means changing all of these places.
 */
const LISTINGS = [
  { id: "byPackage", iconKey: "tiles", i18nName: "byPackage" },
  { id: "byItem", iconKey: "list", i18nName: "byItem" },
] as const;

/**
 * Shows bundles either as whole packages or as their single items. The chosen listing lives in the
 * checkout store and not in the panel, so it outlasts the panel being unmounted.
 */
export function RedeemableBundlesPanel({ customer }: CustomerViewProps) {
  const { t } = useTranslation();
  const { onRedeemablePackageItemsPreferencesUpdated } = useCheckoutActions();
  const listing = useCheckoutStore((state) => state.redeemablePackageItemsPreferences);
  const showInvalid = useCheckoutStore((state) => state.showInvalidRedeemableItems);
  const { timeZone } = useTimeZone();
  // The opposite of the filter in the credits panel, so a package appears in one of the two panels
  // and never in both.
  const bundles = customer.credits?.filter((credit) => !isCreditPackage(credit)) ?? [];
  // One call yields both listings from the same bundles and the same validity switch. Only the one
  // that matches the preference is drawn, and any value other than the item listing shows
  // packages.
  const { expandedCredits, allPackages } = listRedeemablePackageItems(bundles, timeZone, showInvalid);
  return (
    <Panel
      title={`${t("RedeemableBundles")} (${t(listing)})`}
      item={t("Credits")}
      controls={
        <>
          <InvalidItemsSwitch />
          <Tabs
            variant="pill"
            color="neutral"
            size="small"
            items={LISTINGS}
            selectedItem={listing}
            onItemSelected={onRedeemablePackageItemsPreferencesUpdated}
          />
        </>
      }
      tiles={
        listing === "byItem"
          ? expandedCredits.map((entry) => (
              <PackageItemTile key={packageItemKey(entry.selectedItem)} entry={entry} />
            ))
          : allPackages.map((credit) => <HeldPackageTile key={credit.customerCreditId} credit={credit} />)
      }
    />
  );
}

/**
 * Has no choice of listing, because a credit package is worth money and not a set of items. It
 * reads the same switch as the bundles panel, so showing invalid entries in one shows them in the
 * other.
 */
export function RedeemableCreditsPanel({ customer }: CustomerViewProps) {
  const { t } = useTranslation();
  const showInvalid = useCheckoutStore((state) => state.showInvalidRedeemableItems);
  const { timeZone } = useTimeZone();
  const { allPackages } = listRedeemablePackageItems(
    customer.credits?.filter(isCreditPackage) ?? [],
    timeZone,
    showInvalid,
  );
  return (
    <Panel
      title={t("RedeemableCredits")}
      item={t("Credits")}
      controls={<InvalidItemsSwitch />}
      tiles={allPackages.map((credit) => <HeldPackageTile key={credit.customerCreditId} credit={credit} />)}
    />
  );
}

/**
 * Vouchers are not filtered by validity, which is why this panel has no switch. An invalid one
 * stays visible, and its tile gives the reason and is disabled.
 */
export function RedeemableVouchersPanel({ customer: { vouchers = [] } }: CustomerViewProps) {
  const { t } = useTranslation();
  return (
    <Panel
      title={t("RedeemableVouchers")}
      item={t("Vouchers")}
      tiles={vouchers.map((held) => <CustomerVoucherTile key={held.customerVoucherId} held={held} />)}
    />
  );
}

interface PanelProps {
  title: string;
  /** What the empty state calls the things that are missing. */
  item: string;
  controls?: ReactNode;
  /**
   * The length of this list decides between the tiles and the empty state, so a caller passes an
   * empty array and not a placeholder element.
   */
  tiles: ReactNode[];
}

function Panel({ title, item, controls, tiles }: PanelProps) {
  const { t } = useTranslation();
  // Loading takes precedence over the content below. Without that order, a customer whose details
  // are still on their way would briefly be said to have nothing to redeem.
  const isLoading = useCheckoutStore((state) => state.isCustomerDetailsLoading);
  const content =
    tiles.length > 0 ? (
      <TileGroup>{tiles}</TileGroup>
    ) : (
      <EmptyState title={t("NoRedeemableItems", { item })}>{t("NoRedeemableItemsDesc", { item })}</EmptyState>
    );
  return (
    <section className={styles.section}>
      <div className={styles.panelHead}>
        <Text $preset="h5" role="heading" aria-level={3}>
          {title}
        </Text>
        <div className={styles.inRow}>{controls}</div>
      </div>
      {isLoading ? <TilesSkeleton /> : content}
    </section>
  );
}

/**
 * Keeps no state of its own. The action takes no value and flips the flag in the store, and the
 * panels that read the flag then list their packages anew.
 */
function InvalidItemsSwitch() {
  const { t } = useTranslation();
  const { onShowInvalidRedeemableItemsToggled } = useCheckoutActions();
  const showInvalid = useCheckoutStore((state) => state.showInvalidRedeemableItems);
  return (
    <ToggleRow
      isAtEnd
      $preset="subtitle"
      label={t("ShowInvalidItems")}
      isSelected={showInvalid}
      onChange={() => onShowInvalidRedeemableItemsToggled()}
    />
  );
}
