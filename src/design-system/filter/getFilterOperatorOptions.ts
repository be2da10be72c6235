/*
 * Turns the operators of a property into options with a translated label, in the order given. The
 * input type picks one of three label tables; the two special ones start from the general one and
 * replace some words.
 */
import type { TFunction } from "i18next";
import { LIST_OPERATOR } from "../../../contracts/lists.ts";
import {
  type FilteringInputType,
  type FilteringOperator,
  isDateInput,
  readOperator,
} from "./FilteringProperty.ts";

interface OperatorChoice {
  inputType?: FilteringInputType | undefined;
  operators: readonly FilteringOperator[];
  t: TFunction;
}

const LABELS = {
  [LIST_OPERATOR.BELOW]: "lessThan",
  [LIST_OPERATOR.AT_MOST]: "lessThanOrEqual",
  [LIST_OPERATOR.ABOVE]: "greaterThan",
  [LIST_OPERATOR.AT_LEAST]: "greaterThanOrEqual",
  [LIST_OPERATOR.CONTAINS]: "contains",
  [LIST_OPERATOR.LACKS]: "notContains",
  [LIST_OPERATOR.EQUALS]: "equalTo",
  [LIST_OPERATOR.DIFFERS]: "notEqualTo",
  "^": "startsWith",
} as const;

/**
 * The spread must come first, so that the entries after it win.
 */
const DATE_LABELS = {
  ...LABELS,
  [LIST_OPERATOR.BELOW]: "earlierThan",
  [LIST_OPERATOR.AT_MOST]: "earlierThanOrEqual",
  [LIST_OPERATOR.ABOVE]: "laterThan",
  [LIST_OPERATOR.AT_LEAST]: "laterThanOrEqual",
  [LIST_OPERATOR.EQUALS]: "at",
} as const;

const SELECT_LABELS = {
  ...LABELS,
  [LIST_OPERATOR.EQUALS]: "is",
  [LIST_OPERATOR.DIFFERS]: "isNot",
} as const;

/** Says the operators in words. Those that it does not know are left out. */
export function getFilterOperatorOptions({ inputType, operators, t }: OperatorChoice) {
  const labels = isDateInput(inputType) ? DATE_LABELS : inputType === "select" ? SELECT_LABELS : LABELS;
  // Entries can be plain or objects, so they are reduced to their operator before the lookup.
  return operators
    .map(readOperator)
    .flatMap((value) => (isKnown(value) ? [{ label: t(labels[value]), value }] : []));
}

/**
 * Checking LABELS is enough, as the other tables have the same keys. hasOwn keeps out inherited
 * names such as "toString".
 */
const isKnown = (operator: string): operator is keyof typeof LABELS => Object.hasOwn(LABELS, operator);
