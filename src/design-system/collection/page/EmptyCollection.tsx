/*
 * Picks one message for a list without rows, together with the one action that helps: read again,
 * clear the filters, or create the first record. The order of the checks decides, from the failed
 * read through the narrowed list to the list that has nothing yet. The failure comes from
 * `page.list`, the narrowing from the table's store.
 */
import { useTranslation } from "react-i18next";
import { Button } from "../../buttons/Button.tsx";
import { SolidButton } from "../../buttons/SolidButton.tsx";
import { EmptyState } from "../../display/EmptyState.tsx";
import { createErrorToast } from "../../toasts/createErrorToast.ts";
import { isListNarrowed } from "../logic/isListNarrowed.ts";
import { useCollectionState } from "../store/TableStoreContext.ts";
import type { CollectionPageProps } from "./CollectionPageProps.ts";

type EmptyCollectionProps<Item extends object> = Pick<
  CollectionPageProps<Item>,
  "page" | "names" | "create" | "iconName" | "emptyTitle" | "emptyText"
>;

/** Why a list page shows no records: it could not read them, none match, or there are none yet. */
export function EmptyCollection<Item extends object>({
  page,
  names,
  create,
  iconName,
  emptyTitle,
  emptyText,
}: EmptyCollectionProps<Item>) {
  const { t } = useTranslation();
  const isNarrowed = useCollectionState(isListNarrowed);
  // Only an explicit false in `isInviting` withholds the invitation; leaving it out invites. Where
  // this is falsy, the button and the kit's invitation text go together, while a given `emptyText`
  // is still shown.
  const mayCreate = create && !create.isDisabled && create.isInviting !== false;
  const { error, refetch } = page.list;
  // Comes first because a failed read does not tell whether records exist, even when filters are
  // set.
  if (error) {
    return (
      <EmptyState
        variant="table"
        title={t("ListNotLoaded", { field: names.many })}
        actions={<Button onPress={() => void refetch()}>{t("TryAgain")}</Button>}
      >
        {createErrorToast({ error }).children}
      </EmptyState>
    );
  }
  if (isNarrowed) {
    return (
      <EmptyState
        variant="table"
        title={t("NoFieldFoundd", { field: names.many })}
        actions={<Button onPress={page.clearFilters}>{t("ClearFilters")}</Button>}
      />
    );
  }
  return (
    <EmptyState
      variant="table"
      iconName={iconName}
      title={emptyTitle ?? t("NoFieldYett", { field: names.many })}
      actions={
        mayCreate && (
          <SolidButton iconName="plus" onPress={create.onPress}>
            {t("CreateNewFieldd", { field: names.one })}
          </SolidButton>
        )
      }
    >
      {emptyText ?? (mayCreate && t("AddYourFirstFieldd", { field: names.one }))}
    </EmptyState>
  );
}
