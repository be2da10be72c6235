/*
 * Draws one field as a box that can be selected, moved, resized, renamed and deleted. The field
 * itself belongs to the parent: each change goes out through `onUpdate` and comes back as a new
 * `field`. Moving and resizing share `useBoxDrag` and differ in the function that turns the travel
 * into a new box. The name being typed stays in its input until that loses the focus.
 */
import clsx from "clsx";
import { type KeyboardEvent, type PointerEvent, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import type { SmartFormFieldDefinition } from "../../../../../contracts/records/SmartForm.ts";
import { readFieldBox } from "../../../../customers/records/forms/smartFormTemplates.ts";
import { IconButton } from "../../../../design-system/buttons/IconButton.tsx";
import { Checkbox } from "../../../../design-system/choices/Checkbox.tsx";
import { useZoom } from "../../../../design-system/documents/ZoomContext.ts";
import { Icon } from "../../../../design-system/icons/Icon.tsx";
import styles from "./designer.module.css";
import { type FieldBox, moveBox, type Point, resizeBox, toPageUnits } from "./fieldGeometry.ts";

/**
 * Shared with the menu for adding. A field's type is looked up here without a fallback, so a new
 * type needs an entry.
 */
export const FIELD_LOOKS = {
  text: { i18nLabel: "TextField", iconName: "text" },
  signature: { i18nLabel: "SignatureField", iconName: "signature" },
} as const;

export interface SmartFormFieldOverlayProps {
  field: SmartFormFieldDefinition;
  isSelected: boolean;
  onSelect: () => void;
  /**
   * Takes just the properties that change, though a position is handed over as a whole box.
   */
  onUpdate: (changes: Partial<SmartFormFieldDefinition>) => void;
  onDelete: () => void;
}

/** The box of one field. It lies on the page, and is zoomed with it. */
export function SmartFormFieldOverlay({
  field,
  isSelected,
  onSelect,
  onUpdate,
  onDelete,
}: SmartFormFieldOverlayProps) {
  const { t } = useTranslation();
  const [isRenaming, setRenaming] = useState(false);
  const body = useRef<HTMLButtonElement>(null);
  // A stored position may lack its width and height, while the box used below has all four
  // numbers.
  const box = readFieldBox(field);
  const moving = useBoxDrag(box, moveBox, (position) => onUpdate({ position }));
  const resizing = useBoxDrag(box, resizeBox, (position) => onUpdate({ position }));
  const { label = "", required = false } = field;
  const { i18nLabel, iconName } = FIELD_LOOKS[field.type];

  function endRenaming(name: string) {
    // An empty or unchanged name is dropped without an update. " Next of kin " is stored as "Next
    // of kin".
    if (name.trim() !== "" && name.trim() !== label) onUpdate({ label: name.trim() });
    setRenaming(false);
  }

  function onNameKey(event: KeyboardEvent<HTMLInputElement>) {
    if (event.key !== "Enter" && event.key !== "Escape") return;
    // Escape would close the designer.
    event.stopPropagation();
    event.preventDefault();
    // With the old label back in the input, the blur that follows finds nothing to change.
    if (event.key === "Escape") event.currentTarget.value = label;
    // Moving the focus blurs the input, and that calls `endRenaming`. Enter, Escape and a click
    // elsewhere thus end in the same way.
    body.current?.focus();
  }

  return (
    <div
      className={clsx(styles.field, isSelected && styles.selected)}
      style={{ left: box.x, top: box.y, width: box.width, height: box.height }}
    >
      <button
        ref={body}
        type="button"
        className={styles.body}
        {...moving}
        onPointerDownCapture={onSelect}
        onFocus={onSelect}
        onDoubleClick={() => setRenaming(true)}
      >
        <span className={styles.label}>
          {label}
          {required && "*"}
        </span>
        <span className={styles.kind}>
          <Icon iconName={iconName} size="small" />
          {t(i18nLabel)}
        </span>
      </button>
      {isRenaming && (
        <input
          ref={selectAll}
          className={styles.name}
          aria-label={t("FieldName")}
          defaultValue={label}
          onKeyDown={onNameKey}
          onBlur={({ target }) => endRenaming(target.value)}
        />
      )}
      {isSelected && (
        <>
          <button
            type="button"
            className={styles.corner}
            aria-label={t("ResizeNamed", { name: label })}
            {...resizing}
          />
          <div className={styles.tools}>
            <Checkbox isSelected={required} onChange={(isRequired) => onUpdate({ required: isRequired })}>
              {t("Required")}
            </Checkbox>
            <IconButton
              iconName="edit"
              $size="small"
              buttonName={t("Rename")}
              onPress={() => setRenaming(true)}
            />
            <IconButton
              iconName="delete"
              $size="small"
              $color="danger"
              buttonName={t("Delete")}
              onPress={onDelete}
            />
          </div>
        </>
      )}
    </div>
  );
}

/**
 * Kept outside the component so that the ref stays the same function. A new one on each render
 * would run again and select the text while the user types.
 */
function selectAll(input: HTMLInputElement | null) {
  input?.focus();
  input?.select();
}

/**
 * In page units, so a key press covers the same part of the page at any zoom.
 */
const STEP = 5;
const ARROWS: Partial<Record<string, Point>> = {
  ArrowLeft: { x: -STEP, y: 0 },
  ArrowRight: { x: STEP, y: 0 },
  ArrowUp: { x: 0, y: -STEP },
  ArrowDown: { x: 0, y: STEP },
};

/** For an element that changes the box as it is pulled: by mouse, finger or arrow keys. */
function useBoxDrag(box: FieldBox, change: typeof moveBox, onChange: (box: FieldBox) => void) {
  const { scale } = useZoom();
  const start = useRef<{ box: FieldBox; at: Point }>(undefined);
  return {
    onPointerDown({ button, currentTarget, pointerId, clientX: x, clientY: y }: PointerEvent) {
      // Ignores the buttons of the mouse other than the main one.
      if (button !== 0) return;
      // Keeps the moves coming to this element when the pointer outruns the box.
      currentTarget.setPointerCapture(pointerId);
      // Each move is reckoned from the box and the point at the press, not from the last step. A
      // box pulled past the left edge and back thus meets the pointer again.
      start.current = { box, at: { x, y } };
    },
    onPointerMove({ clientX: x, clientY: y }: PointerEvent) {
      if (start.current) onChange(change(start.current.box, toPageUnits(start.current.at, { x, y }, scale)));
    },
    onLostPointerCapture() {
      // Capture is lost on release and also when the browser cancels the pointer, so no drag is
      // left hanging.
      start.current = undefined;
    },
    onKeyDown(event: KeyboardEvent) {
      const travel = ARROWS[event.key];
      if (!travel) return;
      // Keeps the arrow key from scrolling the pages as well.
      event.preventDefault();
      // Starts from the current box, since each key press is a finished step.
      onChange(change(box, travel));
    },
  };
}
