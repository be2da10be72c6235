/*
 * Lays out the row of controls above a list: tabs or search, view modes and selection, reload, the
 * filter toggle, creation and the menu. The records and the search come from `page`, the chosen
 * view mode and the filter tokens from the table's store, and the open state of the filters from
 * the caller. Screen size decides what stands at the left and where the create button goes: before
 * the menu on wide screens, after it on phones.
 */
import { useTranslation } from "react-i18next";
import { useShallow } from "zustand/react/shallow";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { Button } from "../../buttons/Button.tsx";
import { IconButton } from "../../buttons/IconButton.tsx";
import { FilterToggleButton } from "../../display/FilterToggleButton.tsx";
import type { TessaroFilterProps } from "../../filter/FilterContext.ts";
import { MenuButton } from "../../popovers/MenuButton.tsx";
import { SearchBox } from "../../search/SearchBox.tsx";
import { CollectionViewControls } from "../controls/CollectionViewControls.tsx";
import { isListNarrowed } from "../logic/isListNarrowed.ts";
import { listOfferedViewModes, pickViewMode } from "../logic/offeredViewModes.ts";
import { useCollectionState } from "../store/TableStoreContext.ts";
import { CollectionToolbar } from "../toolbar/CollectionToolbar.tsx";
import type { CollectionPageProps, Creation } from "./CollectionPageProps.ts";
import type { ListSource } from "./ListSource.ts";
import { PageMenu } from "./PageMenu.tsx";
import styles from "./PageToolbar.module.css";

/**
 * The caller owns `isFilterOpen`; the toolbar asks for a change through `setFilterOpen` and passes
 * `filterProps` on only while it is true.
 */
export interface PageToolbarProps<Item extends object> extends CollectionPageProps<Item> {
  filterProps: TessaroFilterProps;
  isFilterOpen: boolean;
  setFilterOpen(isOpen: boolean): void;
}

/** Phones have their search in the page's header and their filters in a dialog. */
export function PageToolbar<Item extends object>(props: PageToolbarProps<Item>) {
  const { page, filterProps, isFilterOpen, setFilterOpen } = props;
  const { list, search, selection } = page;
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  // The selector builds a new object each time, so `useShallow` compares its fields instead.
  // Without it, any change in the store would look like a change here.
  const { chosenMode, setViewMode, hasFilters } = useCollectionState(
    useShallow((state) => ({
      chosenMode: state.viewMode,
      setViewMode: state.setViewMode,
      hasFilters: state.ec_filterQuery.tokens.length > 0,
    })),
  );
  // An empty list has a button of its own, and phones have no room for two.
  const isEmpty = useCollectionState((state) => !isListNarrowed(state)) && isKnownEmpty(list);
  // On a phone, an unfiltered list known to hold 0 records loses the button, while one whose
  // filters match nothing keeps it. During the first load the list is not yet known to be empty,
  // so the button is there and goes if no record arrives. Wide screens keep it in all these cases,
  // unless `isForEmptyListOnly` is set.
  const hasButton = !props.create?.isForEmptyListOnly && !(isSmallScreen && isEmpty);
  const create = hasButton ? props.create : undefined;
  // The same offer feeds the controls and `pickViewMode`, so the mode shown as current is picked
  // with this page's modes in view.
  const offeredModes = listOfferedViewModes(props);
  return (
    <CollectionToolbar
      variant={isSmallScreen ? "mobile" : "full-size-large"}
      viewTabsSlot={props.tabs}
      leftSlot={isSmallScreen ? props.tabs : search && <SearchBox variant="table" {...search} />}
      filterProps={isFilterOpen ? filterProps : undefined}
      actions={
        <>
          <CollectionViewControls
            size="medium"
            viewMode={pickViewMode(chosenMode, offeredModes)}
            offeredModes={offeredModes}
            onViewModeChange={setViewMode}
            selection={selection}
          />
          <IconButton
            iconName="reload"
            buttonName={t("Reload")}
            $isLoading={list.isFetching}
            onPress={() => void list.refetch()}
          />
          {props.filteringProperties.length > 0 && (
            <FilterToggleButton
              variant="collapse"
              label={t("ShowFilters")}
              isOpen={isFilterOpen}
              setOpen={setFilterOpen}
              hasFilters={hasFilters}
            />
          )}
          {create && !isSmallScreen && <CreateButton {...create} />}
          <PageMenu {...props} />
          {create && isSmallScreen && (
            <CreateButton
              {...create}
              label={create.shortLabel ?? t("Create")}
              className={list.isLoading ? styles.early : undefined}
            />
          )}
        </>
      }
    />
  );
}

/**
 * No data alone proves nothing, since a list that is loading or could not be read has none either.
 */
const isKnownEmpty = ({ data, isLoading, error }: ListSource<unknown>) =>
  data.length === 0 && !isLoading && !error;

/**
 * Phones pass a shorter `label` after spreading the creation, which therefore replaces the long
 * one.
 */
function CreateButton(props: Creation & { className?: string | undefined }) {
  const { label, onPress, items, isDisabled, className } = props;
  const button = (
    <Button
      $size="small"
      iconName="plus"
      iconPlacement="right"
      className={className}
      isDisabled={isDisabled}
      onPress={onPress}
    >
      {label}
    </Button>
  );
  // The presence of `items` decides, not their number: an empty array still makes a menu.
  return items ? <MenuButton trigger={button} items={items} placement="bottom right" /> : button;
}
