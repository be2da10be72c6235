/*
 * Draws the gallery page of one control: its name as the main heading, then each example under a
 * heading made from its key. Keys are names and values are components, shown in the order of the
 * object.
 */
import { Stack } from "../layout/Stack.tsx";
import { Text } from "../typography/Text.tsx";
import styles from "./ControlPage.module.css";
import type { GalleryExamples } from "./galleryExamples.ts";

export type ControlPageProps = { control: string; examples: GalleryExamples };

export function ControlPage({ control, examples }: ControlPageProps) {
  return (
    <Stack $size="S_500" className={styles.page}>
      <Text $preset="h2" role="heading" aria-level={1}>
        {control}
      </Text>
      {Object.entries(examples).map(([name, Example]) => (
        <Stack key={name} $size="S_200">
          <Text $preset="subtitle" role="heading" aria-level={2}>
            {toWords(name)}
          </Text>
          <Example />
        </Stack>
      ))}
    </Stack>
  );
}

/** "BusyAndDisabled" reads "Busy and disabled". */
function toWords(name: string): string {
  // The first letter is left out of the replacement, so it keeps its case and gets no blank before
  // it. Each later capital starts a word, so "URLField" would read "U r l field".
  return name.charAt(0) + name.slice(1).replace(/[A-Z]/g, (letter) => ` ${letter.toLowerCase()}`);
}
