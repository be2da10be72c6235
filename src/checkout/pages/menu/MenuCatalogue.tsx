import clsx from "clsx";
import { useTranslation } from "react-i18next";
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { Tabs } from "../../../design-system/tabs/Tabs.tsx";
import { useCheckoutActions, useCheckoutStore } from "../store/useCheckoutStore.ts";
import { MenuTileGrid } from "./MenuTileGrid.tsx";
import styles from "./menu.module.css";
import { type Menu, useMenuEntries } from "./useMenuEntries.ts";

export interface MenuCatalogueProps {
  isPhone?: boolean;
}

const CATALOGUE_TABS = [
  { id: CATALOGUE_TYPE.SERVICE, iconKey: "service", i18nLabel: "Services" },
  { id: CATALOGUE_TYPE.PRODUCT, iconKey: "product", i18nLabel: "Products" },
  { id: CATALOGUE_TYPE.PACKAGE, iconKey: "package", i18nLabel: "Packages" },
  { id: CATALOGUE_TYPE.DISCOUNT, iconKey: "discount", i18nLabel: "Discounts" },
  { id: CATALOGUE_TYPE.VOUCHER, iconKey: "voucher", i18nLabel: "Vouchers" },
] as const;

const VARIANT_TABS = [
  { id: "category", iconKey: "category", i18nName: "CategoryMenu" },
  { id: "custom", iconKey: "custom", i18nName: "CustomMenu" },
] as const;

/** What can be sold: tabs, tags and tiles. */
export function MenuCatalogue({ isPhone = false }: MenuCatalogueProps) {
  const menu = useMenuEntries();
  const actions = useCheckoutActions();
  const bar = { variant: "button", color: "neutral", size: isPhone ? "small" : "medium" } as const;
  return (
    <div className={clsx(styles.catalogue, isPhone && styles.phone)}>
      <div className={styles.tabsRow}>
        <div className={styles.tabs}>
          {menu.isCustom ? (
            <Tabs
              {...bar}
              items={menu.customTabs?.map(({ tabId, title }) => ({ id: tabId, label: title || "-" })) ?? []}
              selectedItem={menu.customTab?.tabId}
              onItemSelected={actions.onCustomMenuTabSelected}
            />
          ) : (
            <Tabs
              {...bar}
              items={CATALOGUE_TABS}
              selectedItem={menu.kind}
              onItemSelected={actions.onMenuTabSelected}
            />
          )}
        </div>
        <MenuVariantToggle isPhone={isPhone} isCustom={menu.isCustom} />
      </div>
      {!menu.isCustom && <MenuTagsBar tags={menu.tags} />}
      <MenuTileGrid menu={menu} />
    </div>
  );
}

function MenuVariantToggle({ isPhone, isCustom }: { isPhone: boolean; isCustom: boolean }) {
  const { t } = useTranslation();
  const { onMenuTabVariantSelected } = useCheckoutActions();
  const variant = isCustom ? "custom" : "category";
  if (isPhone) {
    return (
      <IconButton
        iconName={variant}
        $size="small"
        extraTouchPadding
        aria-label={t(isCustom ? "CategoryMenu" : "CustomMenu")}
        onPress={() => onMenuTabVariantSelected(isCustom ? "category" : "custom")}
      />
    );
  }
  return (
    <Tabs
      variant="pill"
      color="neutral"
      size="small"
      triggerStyle={{ flexShrink: 0 }}
      items={VARIANT_TABS}
      selectedItem={variant}
      onItemSelected={onMenuTabVariantSelected}
    />
  );
}

function MenuTagsBar({ tags }: Pick<Menu, "tags">) {
  const { onSelectedMenuTagChanged } = useCheckoutActions();
  const selectedId = useCheckoutStore((state) => state.selectedMenuTag?.tagId);
  if (tags.length === 0) return null;
  return (
    <div className={styles.tags}>
      {tags.map((tag) => (
        <SolidButton
          key={tag.tagId}
          $size="small"
          $color={tag.tagId === selectedId ? "brand" : "subtle"}
          aria-pressed={tag.tagId === selectedId}
          onPress={() => onSelectedMenuTagChanged(tag)}
        >
          {tag.label || tag.tagId}
        </SolidButton>
      ))}
    </div>
  );
}
