/*
 * Plays one whole round in a browser for each language: a search without a hit, a search by words
 * of that language, taking the first hit by Enter, and removing it again.
 */
import i18next from "i18next";
import { useState } from "react";
import { expect, onTestFinished, test } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { LANGUAGE } from "../../core/texts/LANGUAGE.ts";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { EmojiInput } from "./EmojiInput.tsx";

/**
 * Holds the emoji, since the field shows what it is given and would stay at "+" without this
 * state.
 */
function Owner() {
  const [emoji, setEmoji] = useState("");
  return <EmojiInput label="Icon" value={emoji} onChange={setEmoji} />;
}

test.each([
  [LANGUAGE.EN, "nail pol", "💅"],
  [LANGUAGE.CN, "指甲油", "💅"],
  [LANGUAGE.MY, "kuku", "💅"],
])("in %s, an emoji is found by %s, taken by Enter and removed again", async (language, words, emoji) => {
  const { getByRole, getByText } = await render(<Owner />, { wrapper: GalleryStage });
  await i18next.changeLanguage(language);
  onTestFinished(async () => {
    await i18next.changeLanguage(LANGUAGE.EN);
    // The device remembers a language, also for the next file.
    localStorage.clear();
  });
  // Not exact, because the name grows with the value: "Icon" at first, "Icon 💅" once the emoji is
  // taken.
  const trigger = getByRole("button", { name: "Icon", exact: false });
  await trigger.click();
  const search = getByRole("combobox");
  await search.fill("xyzzy");
  await expect.element(getByRole("option")).not.toBeInTheDocument();
  await search.fill(words);
  // No arrow key is needed before Enter: typing already makes position 0 active.
  await expect.element(getByRole("option").first()).toHaveAttribute("aria-selected", "true");
  await userEvent.keyboard("{Enter}");
  await expect.element(trigger).toHaveTextContent(emoji);
  await expect.element(search).not.toBeInTheDocument();
  await trigger.click();
  await getByRole("dialog")
    .getByRole("button", { name: i18next.t("RemoveEmoji") })
    .last()
    .click();
  await expect.element(getByText("+")).toBeVisible();
});
