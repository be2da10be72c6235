import { createContext, type HTMLAttributes } from "react";

type ListBoxItemSlots = {
  labelProps?: HTMLAttributes<HTMLElement>;
  descriptionProps?: HTMLAttributes<HTMLElement>;
};

/** Tells what an option shows which of it is its name and which its description. Nothing, outside of a list. */
export const ListBoxItemContext = createContext<ListBoxItemSlots>({});
