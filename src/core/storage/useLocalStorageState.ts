// State that this device remembers, as JSON in local storage.
import { useState } from "react";
import { createStore, type StoreApi, useStore } from "zustand";
import { readLocalItem, saveLocalItem } from "./localItems.ts";

type SetValue<Value> = (next: Value | ((previous: Value) => Value)) => void;

/**
 * The default holds until something is set, and is never written itself. Without a key it is plain state.
 * What is stored is taken as it stands: a reader whose record may be an older one checks it.
 */
export function useLocalStorageState<Value>(
  key: string | null | undefined,
  defaultValue: Value,
): [Value, SetValue<Value>] {
  const [item, setItem] = useState(() => openItem(key, defaultValue));
  // Another key is another item, from this very drawing on.
  if (item.key !== key) setItem(openItem(key, defaultValue));
  return [useStore(item.store), item.setValue];
}

interface Item<Value> {
  key: string | null | undefined;
  store: StoreApi<Value>;
  setValue: SetValue<Value>;
}

function openItem<Value>(key: string | null | undefined, defaultValue: Value): Item<Value> {
  const store = createStore<Value>(() => (key ? readItem(key, defaultValue) : defaultValue));
  const setValue: SetValue<Value> = (next) => {
    const value = next instanceof Function ? next(store.getState()) : next;
    store.setState(value, true);
    if (key) saveLocalItem(key, JSON.stringify(value ?? null));
  };
  return { key, store, setValue };
}

function readItem<Value>(key: string, defaultValue: Value): Value {
  const text = readLocalItem(key);
  if (text === null) return defaultValue;
  try {
    return JSON.parse(text);
  } catch {
    // Earlier versions stored some texts without quotes.
    return text as Value;
  }
}
