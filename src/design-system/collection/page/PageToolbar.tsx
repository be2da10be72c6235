import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { Button } from "../../buttons/Button.tsx";
import { IconButton } from "../../buttons/IconButton.tsx";
import { FilterToggleButton } from "../../display/FilterToggleButton.tsx";
import type { TessaroFilterProps } from "../../filter/FilterContext.ts";
import { MenuButton } from "../../popovers/MenuButton.tsx";
import { SearchBox } from "../../search/SearchBox.tsx";
import { CollectionViewControls } from "../controls/CollectionViewControls.tsx";
import { useCollectionState } from "../store/TableStoreContext.ts";
import { CollectionToolbar } from "../toolbar/CollectionToolbar.tsx";
import type { CollectionPageProps } from "./CollectionPage.tsx";

export interface PageToolbarProps<Item extends object>
  extends Pick<CollectionPageProps<Item>, "page" | "create" | "menuItems"> {
  filterProps: TessaroFilterProps;
}

/** Phones have their search in the page's header and their filters in a dialog. */
export function PageToolbar<Item extends object>(props: PageToolbarProps<Item>) {
  const { page, create, menuItems, filterProps } = props;
  const { list, search, selection } = page;
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const state = useCollectionState((current) => current);
  return (
    <CollectionToolbar
      variant={isSmallScreen ? "mobile" : "full-size-large"}
      leftSlot={!isSmallScreen && <SearchBox variant="table" {...search} />}
      filterProps={state.ec_isFilterOpen ? filterProps : undefined}
      actions={
        <>
          <CollectionViewControls
            size="medium"
            viewMode={state.viewMode}
            onViewModeChange={state.setViewMode}
            selection={selection}
          />
          {!isSmallScreen && (
            <IconButton
              iconName="reload"
              buttonName={t("Reload")}
              $isLoading={list.isFetching}
              onPress={() => void list.refetch()}
            />
          )}
          <FilterToggleButton
            variant="collapse"
            label={t("ShowFilters")}
            isOpen={state.ec_isFilterOpen}
            setOpen={state.ec_setIsFilterOpen}
            hasFilters={state.ec_filterQuery.tokens.length > 0}
          />
          {create && !isSmallScreen && <CreateButton label={create.label} onPress={create.onPress} />}
          <MenuButton
            minWidth={200}
            placement="bottom left"
            trigger={<IconButton iconName="moreHorizontal" buttonName={t("More")} extraTouchPadding />}
            items={[
              {
                id: "settings",
                i18nLabel: "Settings",
                iconName: "settings",
                onClick: () => state.setIsSettingsOpen(true),
              },
              ...menuItems,
            ]}
          />
          {create && isSmallScreen && <CreateButton label={t("Create")} onPress={create.onPress} />}
        </>
      }
    />
  );
}

const CreateButton = ({ label, onPress }: { label: string; onPress(): void }) => (
  <Button $size="small" iconName="plus" iconPlacement="right" onPress={onPress}>
    {label}
  </Button>
);
