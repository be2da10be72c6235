/*
 * Shows a block of text that is given as children or as stored markup. Markup is put into the
 * element by an effect, outside React, once the cleaner has been loaded on demand. Each change of
 * markup empties the block first and then fills it anew.
 */
import clsx from "clsx";
import { type ComponentPropsWithoutRef, useLayoutEffect, useRef } from "react";
import styles from "./TextContext.module.css";

export type TextContextProps = ComponentPropsWithoutRef<"div"> & {
  $largeText?: boolean;
  /** Stored markup. It is cleaned before it is shown. */
  markup?: string;
};

export function TextContext({ $largeText, markup, className, ...rest }: TextContextProps) {
  const block = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const element = block.current;
    if (markup === undefined || element === null) return;
    // The import may finish after the markup has changed or the block has gone; the flag then
    // keeps the late result from overwriting the newer one.
    let isCurrent = true;
    const show = (content: Node | string) => isCurrent && element.replaceChildren(content);
    import("../markup/cleanMarkup.ts").then(
      ({ cleanMarkup }) => show(cleanMarkup(markup)),
      () => show(textOf(markup)), // the cleaner did not load: the words are better than nothing
    );
    return () => {
      isCurrent = false;
      element.replaceChildren();
    };
  }, [markup]);
  return (
    <div ref={block} className={clsx(styles.context, $largeText && styles.large, className)} {...rest} />
  );
}

function textOf(markup: string): string {
  return new DOMParser().parseFromString(markup, "text/html").body.textContent;
}
