/*
 * Sets out the media components with sample content, one exported function for each group of
 * examples. The carousels and thumbnails share the pictures of usePictures, which are drawn on the
 * spot as data addresses, so the examples need no image files. Texts go through say in three
 * languages, and a picture's text is both drawn on it and used as its alt.
 */
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { drawPicture } from "./drawPicture.ts";
import { ImageCarousel } from "./ImageCarousel.tsx";
import { ImageThumbnail } from "./ImageThumbnail.tsx";
import { QrCode } from "./QrCode.tsx";
import { VideoPlayer } from "./VideoPlayer.tsx";

/**
 * The hues go up in steps of 45, from 20 for the first picture to 20 + 6 * 45 = 290 for the
 * seventh. This keeps the addresses distinct, which the carousel needs for its keys.
 */
function usePictures() {
  const say = useSay();
  return [
    say("Before", "染发前", "Sebelum"),
    say("Balayage", "手绘挑染", "Balayage"),
    say("After", "染发后", "Selepas"),
    say("From behind", "背面", "Dari belakang"),
    say("In daylight", "日光下", "Di bawah cahaya siang"),
    say("Our salon", "我们的沙龙", "Salun kami"),
    say("Our team", "我们的团队", "Pasukan kami"),
  ].map((alt, index) => ({ alt, src: drawPicture(alt, 20 + index * 45) }));
}

/**
 * The three cases of the carousel: many pictures with all controls, one picture without any, and
 * none, where the text stands.
 */
export function Carousels() {
  const pictures = usePictures();
  return (
    <Stack $size="S_300" style={{ maxWidth: 400 }}>
      <ImageCarousel images={pictures} showThumbnails hasBorderRadius />
      <ImageCarousel images={pictures.slice(0, 1)} aspectRatio="16/9" />
      <ImageCarousel images={[]} aspectRatio="16/9" hasBorderRadius />
    </Stack>
  );
}

/**
 * The onClick that does nothing is there for the looks: with it ImageThumbnail draws a button and,
 * at the container size, the expand icon.
 */
export function Thumbnails() {
  const [picture, other] = usePictures();
  return (
    <>
      <ImageThumbnail imageUrl={picture?.src ?? ""} alt={picture?.alt} onClick={() => {}} />
      <ImageThumbnail imageUrl={other?.src ?? ""} alt={other?.alt} size="container" onClick={() => {}} />
    </>
  );
}

/**
 * One player with cover and subtitle, and one with neither, to show the bare button.
 */
export function Videos() {
  const say = useSay();
  const title = say("How to take a deposit", "如何收取订金", "Cara mengambil deposit");
  return (
    <>
      <VideoPlayer
        videoUrl="/clip.mp4"
        coverFrameUrl={drawPicture("1:24", 260, [640, 360])}
        subtitle={title}
      />
      <VideoPlayer videoUrl="/clip.mp4" size="small" />
    </>
  );
}

/**
 * The last one has no link, so it goes on showing the skeleton at its full size.
 */
export function QrCodes() {
  const link = "https://book.orvella.example/lumiere-bangsar";
  return (
    <Stack $direction="horizontal" $size="S_300" style={{ flexWrap: "wrap" }}>
      <QrCode hyperlink={link} size="small" />
      <QrCode hyperlink={link} size="medium" darkShadeColor="#403D38" />
      <QrCode size="small" />
    </Stack>
  );
}
