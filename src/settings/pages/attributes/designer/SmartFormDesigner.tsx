/*
 * Shows a PDF's pages with the field boxes on top and lets the user add, change and delete fields.
 * The working list lives in `useSmartFormDesigner`, and the boxes and the menu act through it.
 * Adding takes two steps: the menu sets a type, which puts a placing layer over the pages, and a
 * click there gives the centre of the new field in page units.
 */
import type { MouseEvent } from "react";
import { useTranslation } from "react-i18next";
import type { SmartFormFieldDefinition } from "../../../../../contracts/records/SmartForm.ts";
import { SmartFormSheets } from "../../../../customers/widgets/attributes/smartForm/SmartFormSheets.tsx";
import { Button } from "../../../../design-system/buttons/Button.tsx";
import { useZoom } from "../../../../design-system/documents/ZoomContext.ts";
import { MenuButton } from "../../../../design-system/popovers/MenuButton.tsx";
import styles from "./designer.module.css";
import { type Point, toPageUnits } from "./fieldGeometry.ts";
import { FIELD_LOOKS, SmartFormFieldOverlay } from "./SmartFormFieldOverlay.tsx";
import { useSmartFormDesigner } from "./useSmartFormDesigner.ts";

export interface SmartFormDesignerProps {
  pdfUrl: string;
  /** Read once, when the designer opens. */
  fieldDefinitions: SmartFormFieldDefinition[];
  /**
   * The way out for edits. As the definitions are read once, passing a changed list back in
   * doesn't reset the designer.
   */
  onFieldDefinitionsChange: (fields: SmartFormFieldDefinition[]) => void;
}

/** Places the fields for texts and signatures on a document. Fills its parent, and stores nothing. */
export function SmartFormDesigner({
  pdfUrl,
  fieldDefinitions,
  onFieldDefinitionsChange,
}: SmartFormDesignerProps) {
  const { t } = useTranslation();
  const designer = useSmartFormDesigner({
    initialFieldDefinitions: fieldDefinitions,
    onFieldDefinitionsChange,
  });
  const { addingFieldType } = designer;

  const renderPage = (page: number) => (
    <>
      {designer.getFieldsForPage(page).map((field) => (
        <SmartFormFieldOverlay
          key={field.fieldId}
          field={field}
          isSelected={field.fieldId === designer.selectedFieldId}
          onSelect={() => designer.setSelectedFieldId(field.fieldId)}
          onUpdate={(changes) => designer.updateField(field.fieldId, changes)}
          onDelete={() => designer.deleteField(field.fieldId)}
        />
      ))}
      {addingFieldType && <PlacingLayer onPlace={(centre) => designer.placeField(page, centre)} />}
    </>
  );
  const addMenu = (
    <MenuButton
      minWidth={200}
      placement="top"
      items={(["text", "signature"] as const).map((type) => ({
        id: type,
        ...FIELD_LOOKS[type],
        // Creates nothing yet: the field comes into being when a page is clicked.
        onClick: () => designer.setAddingFieldType(type),
      }))}
      trigger={
        <Button $size="small" $color="brand" iconName="plus">
          {t(addingFieldType ? "clickToPlace" : "AddField")}
        </Button>
      }
    />
  );
  return <SmartFormSheets pdfUrl={pdfUrl} renderPage={renderPage} controls={addMenu} startsAtTop />;
}

/** Lies over the whole page and its fields. */
function PlacingLayer({ onPlace }: { onPlace: (centre: Point) => void }) {
  const { t } = useTranslation();
  const { scale } = useZoom();

  function place({ currentTarget, clientX, clientY, detail }: MouseEvent) {
    const page = currentTarget.getBoundingClientRect();
    // In window coordinates like the click, so that both go through the same conversion.
    const middle = { x: page.x + page.width / 2, y: page.y + page.height / 2 };
    // A click tells its place in whole px, and a key points at nothing.
    const corner = { x: Math.floor(page.x), y: Math.floor(page.y) };
    // `detail` is 0 when the button is pressed by key, and the field then goes to the middle. With
    // the page at x = 100.4 and a scale of 1.5, a click at 400 gives (400 - 100) / 1.5 = 200,
    // where the unrounded corner would give 199.7.
    onPlace(toPageUnits(corner, detail === 0 ? middle : { x: clientX, y: clientY }, scale));
  }

  return (
    <button type="button" className={styles.placing} aria-label={t("PlaceFieldOnPage")} onClick={place} />
  );
}
