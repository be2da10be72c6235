import type { Key, ReactNode } from "react";

/** What a search overlay searches, and what it has found. */
export type ModalSearchProps<Result = never> = {
  placeholder?: string | undefined;
  /** Stands beside the search box. */
  actions?: ReactNode;
  filteringText: string;
  onFilteringTextChange: (text: string) => void;
  results: Result[];
  renderResult: (result: Result) => ReactNode;
  onResultClick: (result: Result) => void;
  /** The field that tells the results apart. */
  idBy: FieldOf<Result, Key>;
  loading?: boolean | undefined;
};

type FieldOf<Item, Value> = { [Field in keyof Item]: Item[Field] extends Value ? Field : never }[keyof Item];
