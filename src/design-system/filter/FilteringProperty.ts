// What a page says about the filters that its list offers.
import type { ComponentType } from "react";
import type { FilterToken } from "../collection/logic/FilterQuery.ts";

export interface FilteringProperty {
  key: string;
  /** A text key. */
  propertyLabel: string;
  /** How its value is chosen; typed without it. */
  inputType?: FilteringInputType;
  operators?: readonly FilteringOperator[];
  /** The first of the operators without it. */
  defaultOperator?: FilteringOperator;
  defaultValue?: string | number;
  defaultValueLabel?: string;
  /** For the input type "custom". */
  customInputComponent?: ComponentType<FilterValueEditorProps>;
  /** Sent on to the services as it is. */
  filterExpression?: string;
  /** A date that is sent as the window of the list's request, and not as a filter. */
  isWindow?: boolean;
  /** Comes with links only: it is shown, sent and can be removed, but is not offered. */
  isLinkOnly?: boolean;
}

export type FilteringInputType =
  "text" | "number" | "money" | "select" | "date" | "date-time" | "date-range" | "date-months" | "custom";

export type FilteringOperator = string | { operator: string };

/** A value that a select property can be filtered by. */
export interface FilteringOption {
  propertyKey: string;
  value: string | number;
  label: string;
}

/** One filter of a query. */
export interface FilterTokenProps {
  tokenState: FilterToken;
  /** The filter's place in the query. */
  tokenIdx: number;
  filteringProperty: FilteringProperty;
}

/** What chooses the value of a filter gets. */
export interface FilterValueEditorProps extends FilterTokenProps {
  /** Puts the value into the filter, and a text to show in its place, and closes the editor. */
  onValueChange(value: string | number, valueLabel?: string): void;
  onClose(): void;
}

export const readOperator = (operator: FilteringOperator): string =>
  typeof operator === "string" ? operator : operator.operator;

export const isNumberInput = (inputType: FilteringInputType | undefined): boolean =>
  inputType === "number" || inputType === "money";

export const isDateInput = (inputType: FilteringInputType | undefined): boolean =>
  inputType === "date" || inputType === "date-time" || inputType === "date-range";
