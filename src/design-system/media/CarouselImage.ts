/**
 * One picture of a carousel; its src also serves as the React key, so two pictures of one list
 * must not share it.
 */
export interface CarouselImage {
  src: string;
  alt: string;
}
