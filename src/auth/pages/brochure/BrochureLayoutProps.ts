/** The page keeps the state, so that it outlives a change of the layout. */
export interface BrochureLayoutProps {
  isFormOpen: boolean;
  setFormOpen: (isOpen: boolean) => void;
}
