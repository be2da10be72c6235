/*
 * Shows the search box in its looks and states, and its text driving the highlighter. Boxes with a
 * defaultValue hold their own text, while the one beside the highlighted sentence is controlled by
 * state that both share.
 */
import { useState } from "react";
import { IconButton } from "../buttons/IconButton.tsx";
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { Text } from "../typography/Text.tsx";
import { HighlightText } from "./HighlightText.tsx";
import { SearchBox, type SearchBoxProps } from "./SearchBox.tsx";
import { StandaloneSearchBox } from "./StandaloneSearchBox.tsx";

/**
 * Glass is left out here because it is shown over a coloured background below. The check by
 * satisfies rejects a name that SearchBox has no look for.
 */
const VARIANTS = ["default", "table", "inline", "ai"] satisfies SearchBoxProps["variant"][];

/**
 * Draws each look twice, once empty and once with text, an action and every extra switched on. Not
 * all extras show: the table look draws no spinner, and only the inline look is underlined.
 */
export function Looks() {
  const say = useSay();
  return VARIANTS.map((variant) => (
    <Stack key={variant} $direction="horizontal" style={{ flexWrap: "wrap" }}>
      <SearchBox
        variant={variant}
        $maxWidth={340}
        placeholder={say("Search customers", "搜索顾客", "Cari pelanggan")}
        aria-label={variant}
      />
      <SearchBox
        variant={variant}
        $maxWidth={340}
        $loading
        $showUnderline
        defaultValue="mei ling"
        aria-label={`${variant} 2`}
        actions={<IconButton iconName="filter" $size="small" buttonName={say("Filter", "筛选", "Tapis")} />}
      />
    </Stack>
  ));
}

export function OverAPicture() {
  const say = useSay();
  return (
    <Stack
      style={{
        padding: 20,
        background: "linear-gradient(var(--color-brand-purple), var(--color-brand-green))",
      }}
    >
      <SearchBox variant="glass" placeholder={say("Search help", "搜索帮助", "Cari bantuan")} />
      <SearchBox variant="glass" $showShadow defaultValue="refund" aria-label="2" />
    </Stack>
  );
}

/**
 * The error message only marks the box, so its text appears nowhere here.
 */
export function States() {
  return (
    <Stack>
      <SearchBox isDisabled defaultValue="mei ling" aria-label="1" />
      <SearchBox errorMessage="No" defaultValue="mei ling" aria-label="2" />
      <StandaloneSearchBox />
    </Stack>
  );
}

export function WithHighlights() {
  const say = useSay();
  // Starting with "st" gives five marks at once, among them the one inside "Customer".
  const [query, setQuery] = useState("st");
  return (
    <Stack>
      <SearchBox value={query} onChange={setQuery} aria-label={say("Search", "搜索", "Cari")} />
      <Text>
        <HighlightText
          text="Staff rights, Stock (retail), Store hours, Customer stamps"
          searchQuery={query}
        />
      </Text>
    </Stack>
  );
}
