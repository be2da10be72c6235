/*
 * Shows the wide and the small search overlay over a fixed list of customers. Each `Opener` keeps
 * its own text and open state, filters the list on every render and hands the outcome to
 * `Overlay`.
 */
import { useState } from "react";
import { Button } from "../buttons/Button.tsx";
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { Text } from "../typography/Text.tsx";
import { Overlay } from "./Overlay.tsx";
import { SearchResults } from "./SearchResults.tsx";

/**
 * The position in the list becomes the id, from 0 to 3.
 */
const CUSTOMERS = ["Nur Aisyah", "林美玲", "Kumar Raj", "Farah Aziz"].map((name, id) => ({ id, name }));

export function Searching() {
  const say = useSay();
  return (
    <Stack $direction="horizontal" $size="S_150">
      <Opener name={say("Find a customer", "查找顾客", "Cari pelanggan")} />
      <Opener isMobile name={say("Find on a phone", "在手机上查找", "Cari di telefon")} />
    </Stack>
  );
}

function Opener({ name, isMobile }: { name: string; isMobile?: boolean }) {
  const [isOpen, setOpen] = useState(false);
  // Lives outside the overlay, so the text is still there when the search is opened again.
  const [text, setText] = useState("");
  // Typing "ar" leaves Kumar Raj and Farah Aziz. Exactly "a" also turns on `loading`, which puts
  // the skeleton rows under the matches. `as const` keeps `idBy` as the literal "id" rather than
  // any string.
  const search = {
    placeholder: name,
    filteringText: text,
    onFilteringTextChange: setText,
    results: CUSTOMERS.filter((customer) => customer.name.toLowerCase().includes(text)),
    renderResult: (customer: { name: string }) => <Text>{customer.name}</Text>,
    onResultClick: () => setOpen(false),
    idBy: "id",
    loading: text === "a",
  } as const;
  // The child panel is for the wide form; the small one lists `search` itself.
  return (
    <>
      <Button $size="small" onPress={() => setOpen(true)}>
        {name}
      </Button>
      <Overlay
        type="search-modal"
        isMobile={isMobile}
        isOpen={isOpen}
        setOpen={setOpen}
        modalSearchProps={search}
      >
        <SearchResults {...search} />
      </Overlay>
    </>
  );
}
