/*
 * Shows the variants of HelpSuggestionCard with sample content, one exported component for texts
 * and one for films. Both take their items from useItems, which builds them in the current
 * language on each render. The samples differ in contentType, picture, badge and handler, so that
 * the different looks can be compared side by side.
 */
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { drawPicture } from "../media/drawPicture.ts";
import type { HelpCardItem } from "./HelpCardItem.ts";
import { HelpSuggestionCard } from "./HelpSuggestionCard.tsx";

const FILM = "https://help.orvella.example/deposit.mp4";

/**
 * A hook itself, because it calls useSay; call it at the top of a component and not under a
 * condition.
 */
function useItems() {
  const say = useSay();
  const picture = drawPicture(say("Deposits", "订金", "Deposit"), 250, [800, 450]);
  const article: HelpCardItem = {
    title: say("Take a deposit", "收取订金", "Ambil deposit"),
    summary: say(
      "Ask for a part of the price, so that fewer people stay away.",
      "先收一部分费用，可减少爽约。",
      "Minta sebahagian harga supaya lebih ramai yang datang.",
    ),
    contentType: "article",
  };
  // Shared by the series and the single film, so both show the same video and picture.
  const films = { videos: [{ url: FILM }], images: [{ url: picture, thumbnailUrl: picture }] };
  const series: HelpCardItem = {
    ...films,
    title: say("Your first week", "第一周", "Minggu pertama anda"),
    content: say("Three short films.", "三段短片。", "Tiga filem pendek."),
    contentType: "tutorial",
    children: [
      { title: say("The calendar", "日历", "Kalendar"), slug: "calendar", duration: "2:10" },
      { title: say("The checkout", "收银", "Kaunter bayaran"), slug: "checkout", duration: "3:45" },
      { title: say("The reports", "报表", "Laporan"), slug: "reports", duration: "1:30" },
    ],
  };
  // The film is the article with the videos and images laid over it. Its contentType comes last
  // because later keys win: "article" becomes "tutorial", while title and summary stay.
  return { article, picture, film: { ...article, ...films, contentType: "tutorial" }, series };
}

/**
 * Does nothing when pressed, but its presence matters: HelpCardFrame draws a pressable area only
 * when it gets a handler.
 */
const nothing = () => {};

/**
 * The first card names no variant and so shows the default, "small". The last one reuses the
 * article with its contentType changed to "search", which changes the icon and color found for it.
 */
export function Articles() {
  const { article, picture } = useItems();
  return (
    <Stack style={{ width: 420, maxWidth: "100%" }}>
      <HelpSuggestionCard item={article} type="faq" onClick={nothing} />
      <HelpSuggestionCard variant="large-collapsed" item={article} type="help-article" mediaUrl={picture} />
      <HelpSuggestionCard
        variant="large-expanded"
        item={article}
        type="help-article"
        mediaUrl={picture}
        tags={["Customers", "Payments"]}
        onClick={nothing}
      />
      <HelpSuggestionCard variant="suggestion-large" item={article} onClick={nothing} />
      <HelpSuggestionCard
        variant="suggestion-small"
        item={{ ...article, contentType: "search" }}
        onClick={nothing}
      />
    </Stack>
  );
}

/**
 * The episode cards get their duration as a prop, since the film item carries none; the episodes
 * of the series each hold their own.
 */
export function Films() {
  const { film, series } = useItems();
  return (
    <Stack style={{ width: "100%" }}>
      <HelpSuggestionCard variant="tutorial-with-series" item={series} onClick={nothing} />
      <HelpSuggestionCard variant="tutorial-with-series-mobile" item={series} onClick={nothing} />
      <HelpSuggestionCard variant="tutorial-episode" item={film} duration="2:10" onClick={nothing} />
      <HelpSuggestionCard variant="tutorial-episode-mobile" item={film} duration="2:10" onClick={nothing} />
      <HelpSuggestionCard variant="tutorial-square" item={film} onClick={nothing} />
    </Stack>
  );
}
