/*
 * Checks in a real browser how a card shares presses with the controls inside it, how high it is
 * while loading, and how an address becomes a line. The press test is one continuous run in which
 * focus and call counts carry over from step to step; the other two run once for each row of their
 * tables.
 */
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Button } from "../buttons/Button.tsx";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { AddressCard } from "./AddressCard.tsx";
import { Card } from "./Card.tsx";

test("a card is pressed by a click anywhere and by key, and the controls inside it are pressed alone", async () => {
  // Two separate mocks tell a press on the card from a press on the button inside it.
  const onPress = vi.fn();
  const onInnerPress = vi.fn();
  const { getByText, getByRole } = await render(
    <Card header="Invite your team" onPress={onPress}>
      <p>They see their own bookings.</p>
      <Button buttonName="Hides the card" onPress={onInnerPress}>
        Not now
      </Button>
      <Button isDisabled iconName="add">
        Invite
      </Button>
      <a href="#help">Help</a>
    </Card>,
    { wrapper: GalleryStage },
  );
  // The first Tab stop is the card's own button, which is named after the header.
  await userEvent.keyboard("{Tab}{Enter}");
  await expect.element(getByRole("button", { name: "Invite your team" })).toHaveFocus();
  expect(onPress).toHaveBeenCalledTimes(1);
  await getByText(/They see/).click();
  expect(onPress).toHaveBeenCalledTimes(2);

  // Focus on the inner button brings up its tooltip, which is then clicked as well.
  await userEvent.keyboard("{Tab}");
  await getByRole("tooltip").click();
  await getByRole("button", { name: "Not now" }).click();
  // `exact` keeps "Invite your team" from matching, and `force` clicks without waiting for the
  // disabled button to become enabled.
  await getByRole("button", { name: "Invite", exact: true }).click({ force: true });
  await getByRole("link").click();
  // Of the four clicks only the one on "Not now" calls a handler, and the card stays at its two
  // earlier presses.
  expect(onInnerPress).toHaveBeenCalledTimes(1);
  expect(onPress).toHaveBeenCalledTimes(2);
});

// Without an estimate the card is 100 px high. An estimate is the whole height, except in a
// section, which adds 16 px above and below: 60 + 32 = 92.
test.each([
  [{}, 100],
  [{ estimatedHeight: 180 }, 180],
  [{ variant: "section", estimatedHeight: 60 } as const, 60 + 2 * 16],
])("a loading card with %o is %d px high", async (props, height) => {
  const { container } = await render(
    <Card isLoading header="Payments" {...props}>
      RM 20
    </Card>,
    { wrapper: GalleryStage },
  );
  // Header and content were both given, yet neither may show while the card is loading.
  expect(container.textContent).toBe("");
  expect(container.firstElementChild?.getBoundingClientRect().height).toBe(height);
});

test.each([
  [
    { address1: "12 Jalan Telawi", address2: "  ", city: "Kuala Lumpur", country: null },
    "12 Jalan Telawi, Kuala Lumpur",
  ],
  [undefined, ""],
])("the address %o reads %o", async (address, line) => {
  const { container } = await render(<AddressCard address={address} />);
  expect(container.textContent).toBe(line);
});
