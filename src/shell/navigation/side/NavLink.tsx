import type { ComponentProps } from "react";

export interface NavLinkProps extends Omit<ComponentProps<"a">, "onClick"> {
  href: string;
  onClick: (href: string) => void;
  isCurrent: boolean;
}

/** A link, so that it also opens in a new tab; in this one the menu decides what a click does. */
export function NavLink({ href, onClick, isCurrent, ...attributes }: NavLinkProps) {
  return (
    <a
      {...attributes}
      href={href}
      draggable={false}
      aria-current={isCurrent ? "page" : undefined}
      onClick={(event) => {
        if (event.ctrlKey || event.metaKey || event.shiftKey || event.altKey) return;
        event.preventDefault();
        onClick(href);
      }}
    />
  );
}
