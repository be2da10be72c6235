import { Link, type LinkProps } from "react-router";

export interface NavLinkProps extends Omit<LinkProps, "to" | "onClick"> {
  href: string;
  onClick: (href: string) => void;
  isCurrent: boolean;
}

/** A link, so that it also opens in a new tab; in this one the menu decides what a click does. */
export function NavLink({ href, onClick, isCurrent, ...attributes }: NavLinkProps) {
  return (
    <Link
      {...attributes}
      to={href}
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
