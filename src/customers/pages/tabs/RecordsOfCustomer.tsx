/*
 * Lays out a customer's records of one kind as a searchable table, with a toolbar that leads to
 * the full list and to a new record. The caller reads the records and passes them in with their
 * total and error; this component keeps only the search text. Rows go through searchItems before
 * they reach the table, while the notes about failure and missing rows look at the unfiltered
 * data.
 */
import { useMemo, useState } from "react";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { searchItems } from "../../../design-system/collection/logic/searchItems.ts";
import {
  EmbeddedTable,
  type EmbeddedTableProps,
} from "../../../design-system/collection/simple/EmbeddedTable.tsx";
import { CollectionToolbar } from "../../../design-system/collection/toolbar/CollectionToolbar.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import type { MenuItem } from "../../../design-system/popovers/MenuItem.ts";
import { MoreMenu } from "../../../design-system/popovers/MoreMenu.tsx";
import { SearchBox } from "../../../design-system/search/SearchBox.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";

interface RecordsOfCustomerProps<Item> extends EmbeddedTableProps<Item> {
  /** How many there are, which may be more than were read. */
  totalCount: number;
  /** Why they could not be read. */
  error: Error | null;
  /**
   * Called by the retry of the failure message; its result is not used.
   */
  refetch: () => unknown;
  /** What they are called in a sentence. */
  field: string;
  /**
   * Already translated, unlike the other labels, which are built here.
   */
  createLabel: string;
  onViewAll: () => void;
  onCreate: () => void;
}

/** What a customer has had in one branch, with the ways to the whole list and to a new record. */
export function RecordsOfCustomer<Item extends object>(props: RecordsOfCustomerProps<Item>) {
  // Data is taken out of the rest so that the table gets the found rows instead; everything left
  // in table goes on to EmbeddedTable unchanged.
  const { totalCount, error, refetch, field, createLabel, onViewAll, onCreate, data, ...table } = props;
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const [search, setSearch] = useState("");
  // Searches just the rows that were read: with 2 of 431 in data, a match among the other 429 is
  // not found here, only by way of the whole list.
  const found = useMemo(() => searchItems(data, search), [data, search]);
  const searchPlaceholder = t("SearchFieldd", { field });
  // One list serves both layouts, the menu on small screens and the buttons on larger ones.
  const actions: MenuItem[] = [
    { id: "viewAll", label: t("ViewAll"), onClick: onViewAll },
    { id: "new", label: createLabel, iconName: "plus", onClick: onCreate },
  ];
  // The note on missing rows compares the total with data and not with found, so a search does not
  // bring it up. After an error the table stays if rows are there, and is left out if none are,
  // because its empty state would claim that nothing exists.
  return (
    <Stack $size="S_150">
      <CollectionToolbar
        leftSlot={
          <SearchBox
            variant="table"
            aria-label={searchPlaceholder}
            placeholder={searchPlaceholder}
            value={search}
            onChange={setSearch}
          />
        }
        actions={
          isSmallScreen ? (
            <MoreMenu items={actions} />
          ) : (
            actions.map(({ id, label, iconName, onClick }) => (
              <Button key={id} iconName={iconName} $size="small" onPress={onClick}>
                {label}
              </Button>
            ))
          )
        }
      />
      <ReadingFailure failure={error} onRetry={refetch} />
      {totalCount > data.length && (
        <Text $colorTheme="subtle">{t("OnlyFirstShown", { shown: data.length, total: totalCount })}</Text>
      )}
      {(!error || data.length > 0) && (
        <EmbeddedTable
          {...table}
          data={found}
          enableRowSelection={false}
          disableVerticalScroll
          emptyState={<EmptyState variant="table" title={t("NoFieldFoundd", { field })} />}
        />
      )}
    </Stack>
  );
}
