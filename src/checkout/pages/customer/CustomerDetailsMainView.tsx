/*
 * Shows the main view of the customer dialog: profile, figures, and a row of tabs with one panel
 * below. The chosen tab lives in the checkout store, and a lookup table turns it into the panel
 * component, which receives the same props as the view itself. The notes panel is built here and
 * only displays and searches notes, while the redeemable panels are imported.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { CustomerNote } from "../../../../contracts/records/Customer.ts";
import { CustomerNoteCard } from "../../../customers/widgets/notes/CustomerNoteCard.tsx";
import { filterNotesByText } from "../../../customers/widgets/notes/filterNotesByText.ts";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { Spinner } from "../../../design-system/loader/Spinner.tsx";
import { SearchBox } from "../../../design-system/search/SearchBox.tsx";
import { Tabs } from "../../../design-system/tabs/Tabs.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import {
  ACTIVE_CART_ITEM_MAIN_VIEW_TAB,
  getActiveCartItemMainViewTabs,
} from "../../records/cart/ACTIVE_CART_ITEM_MAIN_VIEW_TAB.ts";
import { useCheckoutActions, useCheckoutStore } from "../store/useCheckoutStore.ts";
import { CustomerFigures } from "./CustomerFigures.tsx";
import { CustomerProfileCard } from "./CustomerProfileCard.tsx";
import type { CustomerViewProps } from "./CustomerViewProps.ts";
import styles from "./customer.module.css";
import {
  RedeemableBundlesPanel,
  RedeemableCreditsPanel,
  RedeemableVouchersPanel,
} from "./redeemablePanels.tsx";

/**
 * Each tab that can be selected needs an entry, since a missing one would make Panel undefined and
 * React would throw on rendering it. CustomerNotesTab can be named before its declaration because
 * function declarations are hoisted.
 */
const PANELS = {
  [ACTIVE_CART_ITEM_MAIN_VIEW_TAB.REDEEMABLE_BUNDLES]: RedeemableBundlesPanel,
  [ACTIVE_CART_ITEM_MAIN_VIEW_TAB.REDEEMABLE_CREDITS]: RedeemableCreditsPanel,
  [ACTIVE_CART_ITEM_MAIN_VIEW_TAB.VOUCHERS]: RedeemableVouchersPanel,
  [ACTIVE_CART_ITEM_MAIN_VIEW_TAB.NOTES]: CustomerNotesTab,
};

export function CustomerDetailsMainView(props: CustomerViewProps) {
  const { onActiveCartItemMainViewTabChange } = useCheckoutActions();
  const tab = useCheckoutStore((state) => state.activeCartItemMainViewTab);
  // Another tab means another component type, so React unmounts the old panel and its local state,
  // such as the typed search text, is lost.
  const Panel = PANELS[tab];
  return (
    <>
      <CustomerProfileCard {...props} />
      <CustomerFigures {...props} />
      <Tabs
        variant="underline"
        items={getActiveCartItemMainViewTabs()}
        selectedItem={tab}
        onItemSelected={onActiveCartItemMainViewTabChange}
      />
      <Panel {...props} />
    </>
  );
}

function CustomerNotesTab({ customer }: CustomerViewProps) {
  const { t } = useTranslation();
  // Until the details are read, an absent notes list does not mean that there are none, so a
  // spinner takes the place of the empty message.
  const isLoading = useCheckoutStore((state) => state.isCustomerDetailsLoading);
  return (
    <section className={styles.section}>
      <Text $preset="h5" role="heading" aria-level={3}>
        {t("Notes")}
      </Text>
      {isLoading ? <Spinner /> : <CustomerNotesList notes={customer.notes ?? []} />}
    </section>
  );
}

const doNothing = () => {};
/**
 * Fixed props that switch off editing on the note cards. The handlers do nothing, as notes cannot
 * be changed from this view.
 */
const READ_ONLY = {
  canEdit: false,
  isEditing: false,
  isProcessing: false,
  onStartEditing: doNothing,
  onCancelEditing: doNothing,
  onUpdateNote: doNothing,
  onDeleteNote: doNothing,
};

function CustomerNotesList({ notes }: { notes: readonly CustomerNote[] }) {
  const { t } = useTranslation();
  const [searchText, setSearchText] = useState("");
  // An empty result has two causes: no notes at all, which also hides the search box, or no match,
  // where the box stays so that the text can be changed.
  const found = filterNotesByText(notes, searchText);
  // Cards are keyed by their position in the full list, not the filtered one. If only the third of
  // three notes matches, it keeps key 2 and its card is not rebuilt. This relies on the filter
  // returning the same note objects.
  return (
    <>
      {notes.length > 0 && (
        <SearchBox
          variant="table"
          aria-label={t("SearchFieldd", { field: t("Notes") })}
          placeholder={t("Search...")}
          onChange={setSearchText}
        />
      )}
      {found.length === 0 && <EmptyState title={t("NoFieldFoundd", { field: t("notes") })} />}
      {found.map((note) => (
        <CustomerNoteCard key={notes.indexOf(note)} note={note} {...READ_ONLY} />
      ))}
    </>
  );
}
