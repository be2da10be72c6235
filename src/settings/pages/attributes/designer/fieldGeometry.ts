// Where the fields of a form lie, in the units of its page. Nothing passes the top or the left edge.
import type {
  SmartFormFieldDefinition,
  SmartFormPosition,
} from "../../../../../contracts/records/SmartForm.ts";
import { createRandomId } from "../../../../core/values/createRandomId.ts";

export type FieldType = SmartFormFieldDefinition["type"];
export type FieldBox = Required<SmartFormPosition>;

export interface Point {
  x: number;
  y: number;
}

const NEW_FIELDS = {
  text: { name: "Text", width: 180, height: 50 },
  signature: { name: "Signature", width: 200, height: 70 },
};

const SMALLEST = { width: 80, height: 40 };

/** A way on the screen, in px, as a way on a page that is shown at `scale`. */
export const toPageUnits = (from: Point, to: Point, scale: number): Point => ({
  x: (to.x - from.x) / scale,
  y: (to.y - from.y) / scale,
});

export function createField(
  others: readonly SmartFormFieldDefinition[],
  type: FieldType,
  pageNumber: number,
  centre: Point,
): SmartFormFieldDefinition {
  const { name, width, height } = NEW_FIELDS[type];
  return {
    fieldId: createRandomId().slice(0, 10),
    label: `${name} ${others.filter((other) => other.type === type).length + 1}`,
    type,
    pageNumber,
    position: moveBox({ ...centre, width, height }, { x: -width / 2, y: -height / 2 }),
    required: false,
  };
}

export const moveBox = (box: FieldBox, travel: Point): FieldBox => ({
  ...box,
  x: Math.max(0, box.x + travel.x),
  y: Math.max(0, box.y + travel.y),
});

export const resizeBox = (box: FieldBox, travel: Point): FieldBox => ({
  ...box,
  width: Math.max(SMALLEST.width, box.width + travel.x),
  height: Math.max(SMALLEST.height, box.height + travel.y),
});
