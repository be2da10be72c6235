import { type ChangeEvent, useEffect, useRef, useState } from "react";

/** A search text that follows its input 300 ms after the last key. */
export function useDebouncedSearch({ initialSearch = "" }: { initialSearch?: string } = {}) {
  const [search, setSearch] = useState(initialSearch);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  function onSearch({ target }: ChangeEvent<HTMLInputElement>) {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setSearch(target.value), 300);
  }
  return { search, setSearch, onSearch };
}
