/*
 * Lets a reader pick a control, a theme, a language and a width, and shows the outcome in an
 * iframe. All four picks are state of one component. Control, theme and language go into the query
 * of the frame's address, so changing one of them loads the framed page anew, while the width only
 * restyles the frame.
 */
import { type ReactNode, useState } from "react";
import { LANGUAGE } from "../../core/texts/LANGUAGE.ts";
import { TabButtonItem } from "../buttons/TabButtonItem.tsx";
import { Stack } from "../layout/Stack.tsx";
import styles from "./GalleryContents.module.css";
import { GALLERY_CONTROLS } from "./galleryExamples.ts";

const THEMES = { Light: "light", Dark: "dark" };
const LANGUAGES = { English: LANGUAGE.EN, 中文: LANGUAGE.CN, "Bahasa Melayu": LANGUAGE.MY };
const WIDTHS = { Phone: "390px", Tablet: "820px", Desktop: "1440px", Window: "100%" };

/** The table of contents: a control, and the page that shows it in a theme, a language and a width. */
export function GalleryContents() {
  // The hash of the address brings back the same control after a reload. An empty hash falls back
  // to the first name of the list.
  const [control, setControl] = useState(() => location.hash.slice(1) || GALLERY_CONTROLS[0]);
  const [theme, setTheme] = useState(document.documentElement.dataset.theme ?? THEMES.Light);
  const [language, setLanguage] = useState(document.documentElement.lang);
  const [width, setWidth] = useState(WIDTHS.Window);

  // replaceState adds no step to the history and fires no hashchange event, so the state has to be
  // set beside it.
  function open(name: string) {
    history.replaceState(null, "", `#${name}`);
    setControl(name);
  }

  return (
    <main className={styles.contents}>
      <nav className={styles.controls}>
        <Stack $size="S_25" className={styles.list}>
          {GALLERY_CONTROLS.map((name) => (
            <TabButtonItem
              key={name}
              size="small"
              label={name}
              pressed={name === control}
              onPressed={() => open(name)}
            />
          ))}
        </Stack>
      </nav>
      <div className={styles.choices}>
        <Choice options={THEMES} value={theme} onChange={setTheme} />
        <Choice options={LANGUAGES} value={language} onChange={setLanguage} />
        <Choice options={WIDTHS} value={width} onChange={setWidth} />
      </div>
      <div className={styles.stage}>
        <iframe
          title={control}
          style={{ width }}
          src={`?${new URLSearchParams({ control: control ?? "", theme, language })}`}
        />
      </div>
    </main>
  );
}

type ChoiceProps = { options: Record<string, string>; value: string; onChange: (value: string) => void };

/**
 * Compares values, not labels: a value that is none of the options leaves every button unpressed.
 */
function Choice({ options, value, onChange }: ChoiceProps): ReactNode {
  return (
    <Stack $direction="horizontal" $size="S_25">
      {Object.entries(options).map(([label, option]) => (
        <TabButtonItem
          key={option}
          size="small"
          label={label}
          pressed={option === value}
          onPressed={() => onChange(option)}
        />
      ))}
    </Stack>
  );
}
