/*
 * Checks how many cards stand in a row, how they are opened and selected, and that only those near
 * the view are drawn. `openCards` draws a grid over a fresh store and hands back ways to find
 * cards and to read what was opened and selected. The gesture test is one long story, in which
 * each step builds on the selection left by the one before.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { holdTimers } from "../../../testing/kitTestTools.ts";
import { GalleryStage } from "../../gallery/GalleryStage.tsx";
import { CARD_GRID_SIZE } from "../logic/CARD_GRID_SIZE.ts";
import { createTableStore } from "../store/createTableStore.ts";
import { TableStoreProvider } from "../store/TableStoreProvider.tsx";
import { CardGridView, type CardGridViewProps } from "./CardGridView.tsx";
import { getCardGridLayout } from "./cardGridLayout.ts";

// `openCards` gives its stores the same table id, so anything kept under it would reach the next
// test.
beforeEach(() => localStorage.clear());

test("cards stand in rows by density and screen, where the page wants nothing else", () => {
  const { COMPACT, DEFAULT, COMFORTABLE } = CARD_GRID_SIZE;
  const count = (screen: "large" | "medium" | "small") =>
    [COMPACT, DEFAULT, COMFORTABLE].map((density) => getCardGridLayout(density, screen).columns);
  expect([count("large"), count("medium"), count("small")]).toEqual([
    [5, 3, 2],
    [3, 2, 1],
    [1, 1, 1],
  ]);
  // Only the large column count and the height are wished for. The gap of 16 and the 2 columns of
  // a medium screen still come from the kit.
  const wanted = { default: { columns: { large: 4 }, contentHeight: 90 } };
  expect(getCardGridLayout(DEFAULT, "large", wanted)).toMatchObject({
    columns: 4,
    contentHeight: 90,
    gap: 16,
  });
  expect(getCardGridLayout(DEFAULT, "medium", wanted).columns).toBe(2);
});

type Customer = { id: string };

async function openCards(count: number, props: Partial<CardGridViewProps<Customer>> = {}) {
  // Wide enough to count as a large screen, on which the column counts below rely.
  await page.viewport(1280, 700);
  const store = createTableStore({ t_tableId: "cards" });
  const onItemPress = vi.fn();
  const screen = await render(
    <TableStoreProvider customStoreRef={{ current: store }}>
      <div style={{ height: 600 }}>
        <CardGridView
          items={Array.from({ length: count }, (_, index) => ({ id: `Customer ${index + 1}` }))}
          getItemKey={({ id }) => id}
          columns={[]}
          cardConfig={{ renderCard: ({ id }) => id }}
          onItemPress={onItemPress}
          {...props}
        />
      </div>
    </TableStoreProvider>,
    { wrapper: GalleryStage },
  );
  // A card has the role of a button because `onItemPress` is given. Without `exact`, "Customer 1"
  // would also find "Customer 10".
  const card = (name: string) => screen.getByRole("button", { name, exact: true });
  // `opened` is the mock's own list and grows with later presses, while `selected` has to be
  // called again to see the present state.
  return {
    ...screen,
    card,
    opened: onItemPress.mock.calls,
    selected: () => Object.keys(store.getState().t_rowSelection),
  };
}

test.each([
  [CARD_GRID_SIZE.COMPACT, 5],
  [CARD_GRID_SIZE.DEFAULT, 3],
  [CARD_GRID_SIZE.COMFORTABLE, 2],
])("on a large screen a %s row holds %i cards", async (size, count) => {
  const { getByRole } = await openCards(7, { displayMode: size });
  // Cards of one row share their top. Seven cards are more than the widest row takes, so the count
  // is the row's limit and not the number of records.
  const countFirstRow = () => {
    const tops = getByRole("listitem")
      .elements()
      .map((card) => card.getBoundingClientRect().top);
    return tops.filter((top) => top === tops[0]).length;
  };
  await expect.poll(countFirstRow).toBe(count);
});

test("a resting finger selects, a tap then selects more, and mouse and keyboard still open", async () => {
  const { card, opened, selected, getByRole } = await openCards(7);
  await expect.element(card("Customer 2")).toBeInTheDocument();
  // `advanceTimersByTime` in `touch` works only on held timers; it lets a finger rest without real
  // waiting.
  holdTimers();
  // Sends the click after each touch, however long it was: a card that was just selected by a
  // resting finger must ignore it, or it would open as well.
  const touch = (name: string, ms: number, strayed = 0) => {
    const content = card(name).element();
    const finger = { bubbles: true, pointerType: "touch", clientY: 100 };
    content.dispatchEvent(new PointerEvent("pointerdown", finger));
    content.dispatchEvent(new PointerEvent("pointermove", { ...finger, clientY: 100 + strayed }));
    vi.advanceTimersByTime(ms);
    content.dispatchEvent(new PointerEvent("pointerup", finger));
    content.dispatchEvent(new MouseEvent("click", { bubbles: true }));
  };

  // One ms short of 500 is still a tap and opens the card.
  touch("Customer 1", 499);
  expect([opened.length, selected()]).toEqual([1, []]);
  // Long enough, but the finger moved 30 px, so it selects nothing and its click opens the card.
  // The next one strays just 3 px, which still counts as resting.
  touch("Customer 2", 600, 30);
  expect([opened.length, selected()]).toEqual([2, []]);
  touch("Customer 2", 500, 3);
  expect([opened.length, selected()]).toEqual([2, ["Customer 2"]]);
  const ticked = getByRole("checkbox", { name: "Select card", checked: true });
  await expect.element(ticked).toBeVisible();

  // With something selected, a tap of no length selects and opens nothing.
  touch("Customer 3", 0);
  expect([opened.length, selected()]).toEqual([2, ["Customer 2", "Customer 3"]]);
  await userEvent.click(card("Customer 4"), { force: true });
  card("Customer 5").element().focus();
  await userEvent.keyboard("{Enter}");
  // The first two were opened by touch. Mouse and Enter open a card even while others are
  // selected.
  expect(opened.slice(2).flat()).toEqual([{ id: "Customer 4" }, { id: "Customer 5" }]);

  // From the card of Customer 5, Tab leads to its checkbox. Space ticks it, and Enter, which a
  // checkbox does not take by itself, unticks it.
  await userEvent.keyboard("{Tab} ");
  expect(selected()).toEqual(["Customer 2", "Customer 3", "Customer 5"]);
  await userEvent.keyboard("{Enter}");
  expect(selected()).toEqual(["Customer 2", "Customer 3"]);
  // The names are read once, before the loop, so taking ticks away does not disturb it. With the
  // last one gone, a tap opens again: 2 by touch, 2 by mouse and key, and this one make 5.
  for (const name of selected()) touch(name, 0);
  await expect.element(ticked).not.toBeInTheDocument();
  touch("Customer 1", 0);
  expect([opened.length, selected()]).toEqual([5, []]);
});

test("of many cards those in view are drawn, and the next page is asked for near the end", async () => {
  const fetchNextPage = vi.fn();
  const { card, getByRole } = await openCards(2000, { fetchNextPage, hasNextPage: true });
  await expect.element(card("Customer 1")).toBeInTheDocument();
  // By the estimate a row takes 202 + 16 = 218 px, so about 3 rows fill the 600 px. With 3 more
  // rows drawn beyond the view and 3 cards in each, that stays well below 30.
  expect(getByRole("listitem").elements().length).toBeLessThan(30);
  expect(fetchNextPage).not.toHaveBeenCalled();
  // The list's parent is as high as all rows together; the element around that is the one that
  // scrolls.
  const scroller = getByRole("list").element().parentElement?.parentElement;
  scroller?.scrollTo({ top: scroller.scrollHeight });
  await expect.element(card("Customer 2000")).toBeInTheDocument();
  expect(getByRole("listitem").elements().length).toBeLessThan(30);
  await expect.poll(() => fetchNextPage).toHaveBeenCalled();
});
