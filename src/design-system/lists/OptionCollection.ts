/*
 * Keeps an ordered run of option nodes and answers a list state's lookups by key, by position and
 * by neighbour. Plain options become nodes in `of`, and the constructor then builds the two
 * structures that the lookups share: an array for the order and a map from key to place. Neither
 * changes afterwards, so `filter` builds a new collection.
 */
import type { ReactNode } from "react";
import type { Key } from "react-aria-components/ListBox";
import type { ListState } from "react-stately/useListState";

type Options<Item> = ListState<Item>["collection"];
export type OptionNode<Item> = NonNullable<ReturnType<Options<Item>["getItem"]>>;

export type Option<Item> = {
  key: Key;
  item: Item;
  /** What typing goes by. */
  text: string;
  content: ReactNode;
};

/**
 * The options of a list, ready for the toolkit's list states. The toolkit's own collection remembers what it drew for
 * a record, whatever language or drawing function comes later.
 */
export class OptionCollection<Item> implements Options<Item> {
  readonly #nodes: OptionNode<Item>[];
  readonly #places: Map<Key, number>;

  constructor(nodes: Iterable<OptionNode<Item>>) {
    // Copies the nodes and numbers them afresh, which is why `of` can give 0 throughout. After a
    // filter that passes places 0, 2 and 5, the indexes are 0, 1 and 2, so `at(node.index)` still
    // finds the node.
    this.#nodes = Array.from(nodes, (node, index) => ({ ...node, index }));
    // Keys must be unique: with a duplicate the map keeps the later place, while the array holds
    // both nodes.
    this.#places = new Map(this.#nodes.map(({ key, index }) => [key, index]));
  }

  static of<Item>(options: Iterable<Option<Item>>): OptionCollection<Item> {
    return new OptionCollection(
      Array.from(options, ({ key, item, text, content }) => ({
        type: "item",
        key,
        value: item,
        textValue: text,
        rendered: content,
        index: 0,
        level: 0,
        hasChildNodes: false,
        childNodes: [],
        props: {},
      })),
    );
  }

  get size() {
    return this.#nodes.length;
  }

  [Symbol.iterator]() {
    return this.#nodes[Symbol.iterator]();
  }

  getKeys() {
    return this.#places.keys();
  }

  getItem(key: Key) {
    // An unknown key becomes place -1, where an array holds nothing, so the answer is null.
    return this.at(this.#places.get(key) ?? -1);
  }

  at(index: number) {
    return this.#nodes[index] ?? null;
  }

  getKeyBefore(key: Key) {
    return this.#keyBeside(key, -1);
  }

  getKeyAfter(key: Key) {
    return this.#keyBeside(key, 1);
  }

  getFirstKey() {
    return this.#nodes[0]?.key ?? null;
  }

  getLastKey() {
    return this.#nodes.at(-1)?.key ?? null;
  }

  /** The options whose text passes, in the same order. */
  filter(passes: (text: string, node: OptionNode<Item>) => boolean) {
    return new OptionCollection(this.#nodes.filter((node) => passes(node.textValue, node)));
  }

  #keyBeside(key: Key, step: -1 | 1): Key | null {
    const place = this.#places.get(key);
    // A step past either end finds no node and gives null, as an unknown key does.
    return place === undefined ? null : (this.#nodes[place + step]?.key ?? null);
  }
}
