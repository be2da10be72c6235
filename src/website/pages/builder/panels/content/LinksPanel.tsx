/*
 * Edits the "links" section: its photo, title, subtitle and the links themselves. LinksPanel keeps
 * no state of its own; each edit is an updater over the widget's old data. A link is drawn by
 * LinkFields, which only reports a change or a removal, and the panel applies it to the link with
 * that id.
 */
import { useTranslation } from "react-i18next";
import type { LinksItem } from "../../../../../../contracts/records/LandingPageWidget.ts";
import { createRandomId } from "../../../../../core/values/createRandomId.ts";
import { Button } from "../../../../../design-system/buttons/Button.tsx";
import { IconButton } from "../../../../../design-system/buttons/IconButton.tsx";
import { Card } from "../../../../../design-system/cards/Card.tsx";
import { EmptyState } from "../../../../../design-system/display/EmptyState.tsx";
import { TextField } from "../../../../../design-system/fields/TextField.tsx";
import { Stack } from "../../../../../design-system/layout/Stack.tsx";
import { runsScript } from "../../../../records/clientSettingsShapes.ts";
import { useLandingPageWidget } from "../useLandingPageWidget.ts";
import { LinksPhotoField } from "./LinksPhotoField.tsx";

/** A list of links with a picture and words above it. */
export function LinksPanel() {
  const { t } = useTranslation();
  const { data, changeData } = useLandingPageWidget("links");
  // A section that was never edited has no list yet, which reads as an empty one here and in
  // changeLinks.
  const links = data.links ?? [];
  // Runs the change on the list in the old data, not on the rendered links, and carries the title,
  // subtitle and photo over untouched.
  const changeLinks = (change: (links: LinksItem[]) => LinksItem[]) =>
    changeData((old) => ({ ...old, links: change(old.links ?? []) }));
  // One element for two places: inside the empty state, or below the last link. The random id is
  // what later edits, removal and the React key go by, as a new link has no other distinguishing
  // value.
  const addButton = (
    <Button
      iconName="plus"
      onPress={() => changeLinks((old) => [...old, { id: createRandomId(), label: "", url: "" }])}
    >
      {t("LinksAddLink")}
    </Button>
  );

  // Links are matched by id and numbered by position. When the second of three is removed, the
  // third becomes number 2 but keeps its id and key, so React keeps its fields instead of building
  // new ones.
  return (
    <Stack>
      <LinksPhotoField />
      <TextField
        fullWidth
        optional
        label={t("LinksTitle")}
        placeholder={t("LinksTitlePlaceholder")}
        value={data.title ?? ""}
        onChange={(title) => changeData((old) => ({ ...old, title }))}
      />
      <TextField
        fullWidth
        optional
        label={t("LinksSubtitle")}
        placeholder={t("LinksSubtitlePlaceholder")}
        value={data.subtitle ?? ""}
        onChange={(subtitle) => changeData((old) => ({ ...old, subtitle }))}
      />
      {links.length === 0 ? (
        <EmptyState title={t("LinksNoLinks")} actions={addButton} />
      ) : (
        <>
          {links.map((link, index) => (
            <LinkFields
              key={link.id}
              link={link}
              number={index + 1}
              onChange={(change) =>
                changeLinks((old) => old.map((one) => (one.id === link.id ? { ...one, ...change } : one)))
              }
              onRemove={() => changeLinks((old) => old.filter(({ id }) => id !== link.id))}
            />
          ))}
          {addButton}
        </>
      )}
    </Stack>
  );
}

interface LinkFieldsProps {
  link: LinksItem;
  /**
   * Position in the list counted from 1, for the title alone. It shifts when an earlier link is
   * removed, so it must not be used to find a link.
   */
  number: number;
  /**
   * Takes just the changed fields, which the panel spreads over the link.
   */
  onChange(change: Partial<LinksItem>): void;
  onRemove(): void;
}

/**
 * The address is written as it is typed, and runsScript decides whether a message appears under
 * it.
 */
function LinkFields({ link, number, onChange, onRemove }: LinkFieldsProps) {
  const { t } = useTranslation();
  // Also part of the delete button's accessible name, which tells the buttons of several cards
  // apart.
  const title = t("LinksCardTitle", { number });
  return (
    <Card
      header={title}
      headerAction={
        <IconButton
          $size="small"
          $color="danger"
          iconName="delete"
          aria-label={`${t("Delete")}: ${title}`}
          onPress={onRemove}
        />
      }
    >
      <Stack>
        <TextField
          fullWidth
          label={t("LinksLabel")}
          placeholder={t("LinksLabelPlaceholder")}
          value={link.label}
          onChange={(label) => onChange({ label })}
        />
        <TextField
          fullWidth
          label={t("LinksUrl")}
          placeholder={t("LinksUrlPlaceholder")}
          value={link.url}
          onChange={(url) => onChange({ url })}
          errorMessage={runsScript(link.url) && t("Invalid URL")}
        />
      </Stack>
    </Card>
  );
}
