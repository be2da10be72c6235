// The gallery: every control of the kit in its sizes, states, themes and languages, at /gallery.html of `npm run dev`.
//
// To add a control, put a file `<Control>.gallery.tsx` beside it. Every component that it exports is one example,
// headed by its name:
//
//   export function Sizes() {
//     const say = useSay();
//     return <Button $size="small">{say("Book now", "立即预约", "Tempah sekarang")}</Button>;
//   }
//
// /gallery.html?control=Button shows one control alone; theme=dark and language=ms-MY may follow. Component tests draw
// the same examples: render(<Sizes />, { wrapper: GalleryStage }).
// Pictures: npm run look -- "/gallery.html?control=Button" --dev http://localhost:4400
import i18next from "i18next";
import { createRoot } from "react-dom/client";
import { ControlPage } from "./ControlPage.tsx";
import { GalleryContents } from "./GalleryContents.tsx";
import { GalleryStage } from "./GalleryStage.tsx";
import { loadExamples } from "./galleryExamples.ts";

const wishes = new URLSearchParams(location.search);
const control = wishes.get("control");
const theme = wishes.get("theme");
const language = wishes.get("language");

if (theme) document.documentElement.dataset.theme = theme;
if (language) await i18next.changeLanguage(language);
document.documentElement.lang = i18next.language;

const root = document.getElementById("root");
if (root === null) throw new Error("The page has no root element");

createRoot(root).render(
  <GalleryStage>
    {control === null ? (
      <GalleryContents />
    ) : (
      <ControlPage control={control} examples={await loadExamples(control)} />
    )}
  </GalleryStage>,
);
