/*
 * Checks the carousel, the video player and the QR code in a real browser by what a user would
 * find: the counter, accessible names, buttons and pixels. The steps within a test build on each
 * other, so moving one changes what the next starts from. Swipes are made of dispatched pointer
 * events, and window.open is replaced so that no tab opens.
 */
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { drawPicture } from "./drawPicture.ts";
import { ImageCarousel } from "./ImageCarousel.tsx";
import { QrCode } from "./QrCode.tsx";
import { VideoPlayer, type VideoPlayerProps } from "./VideoPlayer.tsx";

const PICTURES = ["Before", "During", "After"].map((alt, index) => ({
  alt,
  src: drawPicture(alt, index * 90),
}));

test("pictures are leafed through by finger, keyboard and thumbnail, and after the last comes the first", async () => {
  const { getByRole, getByText, rerender } = await render(
    <ImageCarousel images={PICTURES} showThumbnails />,
    {
      wrapper: GalleryStage,
    },
  );
  // Looks for the text of the counter, such as 1/3, and waits until it appears, so it also lets a
  // render finish.
  const shows = (position: string) => expect.element(getByText(position)).toBeInTheDocument();
  await shows("1/3");

  // Exactly 50 px is still too short, as a swipe has to be longer than that. The next one, 51 px
  // to the right, goes back from the first picture to the last.
  swipe(getByRole("img", { name: "Before" }).element(), -50);
  await shows("1/3");
  swipe(getByRole("img", { name: "Before" }).element(), 51);
  await shows("3/3");
  // The picture is still in the track, but aria-hidden, so a search by role does not find it.
  await expect.element(getByRole("img", { name: "Before" })).not.toBeInTheDocument();
  swipe(getByRole("img", { name: "After" }).element(), -51);
  await shows("1/3");

  // This is the thumbnail, whose label is the alt of its picture.
  await getByRole("button", { name: "After" }).click();
  await shows("3/3");
  getByRole("button", { name: "Previous picture" }).element().focus();
  await userEvent.keyboard("{Enter}");
  await shows("2/3");

  // The second picture is still chosen here, and only one is left, so the position has to fall
  // back to the first. No button may remain, although thumbnails are asked for.
  await rerender(<ImageCarousel images={PICTURES.slice(0, 1)} showThumbnails />);
  await expect.element(getByRole("img", { name: "Before" })).toBeVisible();
  expect(getByRole("button").elements()).toEqual([]);
  await rerender(<ImageCarousel images={[]} />);
  await shows("No images");
});

/**
 * The events have to bubble to reach React's handlers, and be primary because useSwipe ignores
 * others. They follow each other without waiting for a render, which works since useSwipe keeps
 * the start in a ref.
 */
function swipe(picture: Element, distance: number) {
  const point = (type: string, clientX: number) =>
    picture.dispatchEvent(new PointerEvent(type, { bubbles: true, isPrimary: true, clientX }));
  point("pointerdown", 200);
  point("pointermove", 200 + distance);
  point("pointerup", 200 + distance);
}

test("a video plays in its place, or in a new tab, or leaves the press to its owner", async () => {
  const open = vi.spyOn(window, "open").mockReturnValue(null);
  const onClick = vi.fn();
  // An empty file is enough, since only the address on the video element is checked.
  const picked = URL.createObjectURL(new Blob([], { type: "video/mp4" }));
  // Gives the address of the video that plays in place, or undefined if none does. It has to be
  // read before the unmount.
  const press = async (props: VideoPlayerProps) => {
    const { getByRole, container, unmount } = await render(<VideoPlayer {...props} />, {
      wrapper: GalleryStage,
    });
    await getByRole("button", { name: "Play video" }).click();
    const played = container.querySelector("video")?.getAttribute("src");
    await unmount();
    return played;
  };
  expect(await press({ videoUrl: picked })).toBe(picked);
  expect(await press({ videoUrl: "/clip.mp4", popUp: true })).toBeUndefined();
  expect(open.mock.calls).toEqual([["/clip.mp4", "_blank", "noopener,noreferrer"]]);
  // With both popUp and onClick the owner gets the press, so the count of opened tabs below stays
  // at one.
  expect(await press({ videoUrl: "/clip.mp4", popUp: true, onClick })).toBeUndefined();
  expect(onClick).toHaveBeenCalledOnce();
  expect(open).toHaveBeenCalledOnce();
});

// Browsers drop leading spaces, and tabs anywhere, when they read an address, so the second one
// means the same to them as the first.
test.each(["javascript:alert(1)", " java\tscript:alert(1)", "data:text/html,<script>alert(1)</script>"])(
  "a video at %s is not opened",
  async (address) => {
    const { getByRole, container } = await render(
      <VideoPlayer videoUrl={address} coverFrameUrl={address} popUp />,
      { wrapper: GalleryStage },
    );
    // A refused address counts as none, and without onClick there is nothing left for the button
    // to do. The cover has the same address and is left out too.
    await expect.element(getByRole("button", { name: "Play video" })).toBeDisabled();
    expect(container.querySelector("img")).toBeNull();
  },
);

test("a QR code is drawn in its colours, and anew for another link", async () => {
  const { getByRole, getByText, rerender } = await render(
    <QrCode hyperlink="https://a.example" size="small" darkShadeColor="#010203" lightShadeColor="#fafbfc" />,
    { wrapper: GalleryStage },
  );
  const first = getByRole("img", { name: "QR code for https://a.example" });
  await expect.element(first).toBeVisible();
  const colors = await readColors(first.element());
  // Exactly these two colours means that the dots lie on whole pixels: blended edges would add
  // more.
  expect(colors).toEqual(new Set(["250,251,252", "1,2,3"]));

  await rerender(<QrCode hyperlink="https://b.example" size="small" />);
  const second = getByRole("img", { name: "QR code for https://b.example" });
  await expect.element(second).toBeVisible();
  // These 3600 characters are more than a QR code can hold, so drawing fails and the text appears.
  await rerender(<QrCode hyperlink={"too long ".repeat(400)} />);
  await expect.element(getByText("The QR code could not be drawn.")).toBeVisible();
});

/**
 * Collects the distinct colours as "red,green,blue". Decoding comes first, so that there are
 * pixels to draw; each takes four bytes, of which the slice leaves out the last, the opacity.
 */
async function readColors(picture: Element): Promise<Set<string>> {
  if (!(picture instanceof HTMLImageElement)) throw new Error("No picture");
  await picture.decode();
  const canvas = new OffscreenCanvas(picture.naturalWidth, picture.naturalHeight);
  const context = canvas.getContext("2d");
  context?.drawImage(picture, 0, 0);
  const { data } = context?.getImageData(0, 0, canvas.width, canvas.height) ?? { data: [] };
  return new Set(
    Array.from({ length: data.length / 4 }, (_, index) => data.slice(index * 4, index * 4 + 3).join(",")),
  );
}
