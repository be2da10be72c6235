/*
 * Lays out the theme's text settings in cards: a general one for the colours, then one for each
 * heading and each body text. The tables `HEADINGS` and `TEXTS` drive the later cards, and colours
 * and sizes are bound through `ThemeColorField` and `ThemeSizeField`. The weights are bound here
 * directly, so their names have to keep the `theme.` prefix that those two components use.
 */
import { useTranslation } from "react-i18next";
import { Card } from "../../../design-system/cards/Card.tsx";
import { ColumnLayout } from "../../../design-system/display/layouts/ColumnLayout.tsx";
import { FormSelect } from "../../../design-system/forms/FormSelect.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { ThemeColorField } from "./ThemeColorField.tsx";
import { ThemeSizeField } from "./ThemeSizeField.tsx";

const HEADINGS = [
  { i18nTitle: "Heading1", size: "fontSizeHeadingXl", weight: "fontWeightHeadingXl" },
  { i18nTitle: "Heading2", size: "fontSizeHeadingL", weight: "fontWeightHeadingL" },
  { i18nTitle: "Heading3", size: "fontSizeHeadingM", weight: "fontWeightHeadingM" },
] as const;

/**
 * These have a size but no weight, which is why they are kept apart from the headings and their
 * cards show a single field.
 */
const TEXTS = [
  { i18nTitle: "Body", size: "fontSizeBodyM" },
  { i18nTitle: "Subtitle", size: "fontSizeBodyS" },
] as const;

/**
 * The nine weights are offered as strings, "100" to "900", not as numbers.
 */
const WEIGHTS = ["100", "200", "300", "400", "500", "600", "700", "800", "900"].map((value) => ({ value }));

/** Colours, sizes and weights of the website's texts. */
export function ThemeTextFields() {
  const { t } = useTranslation();
  return (
    <Stack>
      <Card header={t("General")}>
        <Stack>
          <ThemeColorField token="colorTextHeadingDefault" i18nLabel="HeadingTextColour" />
          <ThemeColorField token="colorTextBody" i18nLabel="BodyTextColour" />
          <ThemeColorField token="colorTextBodySecondary" i18nLabel="SubtitleTextColour" />
        </Stack>
      </Card>
      {HEADINGS.map(({ i18nTitle, size, weight }) => (
        <Card key={size} header={t(i18nTitle)}>
          <ColumnLayout columns={2} minColumnWidth={140}>
            <ThemeSizeField token={size} showsUnit />
            <FormSelect
              name={`theme.${weight}`}
              i18nName="FontWeight"
              label={t("FontWeight")}
              placeholder="400"
              isRequired
              items={WEIGHTS}
            />
          </ColumnLayout>
        </Card>
      ))}
      {TEXTS.map(({ i18nTitle, size }) => (
        <Card key={size} header={t(i18nTitle)}>
          <ThemeSizeField token={size} />
        </Card>
      ))}
    </Stack>
  );
}
