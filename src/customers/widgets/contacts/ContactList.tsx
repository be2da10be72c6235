/*
 * Draws a searchable list of contacts with checkboxes, of which only the rows near the visible
 * part are in the page. The search text lives here, while the selection belongs to the parent:
 * each change goes out as a new Set through onSelectionChange and comes back as a prop. Membership
 * goes by object identity, so the parent has to keep passing the same contact objects for a
 * selection to hold.
 */
import { useVirtualizer } from "@tanstack/react-virtual";
import { useMemo, useState } from "react";
import { useTranslation } from "react-i18next";
import { Checkbox } from "../../../design-system/choices/Checkbox.tsx";
import { SearchBox } from "../../../design-system/search/SearchBox.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import styles from "./ContactList.module.css";
import type { DeviceContact } from "./deviceContacts.ts";

export interface ContactListProps {
  contacts: readonly DeviceContact[];
  /** Contacts that the search leaves out stay selected. */
  selected: ReadonlySet<DeviceContact>;
  onSelectionChange: (selected: ReadonlySet<DeviceContact>) => void;
}

/** In px. */
const ROW_HEIGHT = 56;

export function ContactList({ contacts, selected, onSelectionChange }: ContactListProps) {
  const { t } = useTranslation();
  const [text, setText] = useState("");
  const found = useMemo(() => searchContacts(contacts, text), [contacts, text]);
  // State instead of a ref: setting the element draws the component again, and only then can the
  // virtualizer find what scrolls. A ref would change without that second pass.
  const [list, setList] = useState<HTMLElement | null>(null);
  const virtualizer = useVirtualizer({
    count: found.length,
    getScrollElement: () => list,
    // Rows are never measured, so this estimate is final and must equal the height set on each
    // row. With 56 px, 60 contacts make a list of 3360 px, and the row at index 10 starts at 560.
    estimateSize: () => ROW_HEIGHT,
    overscan: 5,
  });

  function select(contact: DeviceContact, isSelected: boolean) {
    // A copy, because the parent's Set is read-only and React would take the same object for no
    // change.
    const next = new Set(selected);
    if (isSelected) next.add(contact);
    else next.delete(contact);
    onSelectionChange(next);
  }

  return (
    <>
      <SearchBox
        aria-label={t("SearchContacts")}
        placeholder={t("SearchContacts")}
        value={text}
        onChange={setText}
        className={styles.search}
      />
      <div className={styles.all}>
        <Checkbox
          isSelected={found.length > 0 && selected.size === found.length}
          isIndeterminate={selected.size > 0 && selected.size < found.length}
          onChange={(isSelected) => onSelectionChange(new Set(isSelected ? found : []))}
        >
          {t("SelectAll")}
        </Checkbox>
        <Text $colorTheme="subtle">{t("NItemsSelected", { count: selected.size })}</Text>
      </div>
      <div ref={setList} className={styles.list}>
        <ul className={styles.rows} style={{ height: virtualizer.getTotalSize() }}>
          {virtualizer.getVirtualItems().map(({ key, index, start }) => {
            // An index without a contact gives undefined, and such a row is not drawn.
            const contact = found[index];
            return (
              contact && (
                <li key={String(key)} className={styles.row} style={{ top: start, height: ROW_HEIGHT }}>
                  <Checkbox
                    isSelected={selected.has(contact)}
                    onChange={(isSelected) => select(contact, isSelected)}
                    description={
                      <Text $colorTheme="subtle" $clampTextRow={1}>
                        {[contact.phoneNumbers[0], contact.emails[0]].filter(Boolean).join(" • ")}
                      </Text>
                    }
                  >
                    <Text $clampTextRow={1}>{contact.displayName}</Text>
                  </Checkbox>
                </li>
              )
            );
          })}
        </ul>
      </div>
    </>
  );
}

function searchContacts(contacts: readonly DeviceContact[], text: string): readonly DeviceContact[] {
  // The typed text and the names and emails are lowered alike, so case does not matter there.
  const wanted = text.trim().toLowerCase();
  // Blank text returns the very same array, not a copy.
  if (wanted === "") return contacts;
  // One match in the name, a number or an email is enough. Numbers are compared as written:
  // "012-345" finds "012-345 1000", but "012345" does not.
  return contacts.filter(
    ({ displayName, phoneNumbers, emails }) =>
      displayName.toLowerCase().includes(wanted) ||
      phoneNumbers.some((phoneNumber) => phoneNumber.includes(wanted)) ||
      emails.some((email) => email.toLowerCase().includes(wanted)),
  );
}
