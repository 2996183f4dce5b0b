/**
 * Leads the user to the first field that must be changed, which may lie far above the button that sends the form.
 * The focus brings it into sight, has screen readers say it with its message, and lets one type at once.
 */
export function showProblem(): void {
  // When the messages stand at the fields, and before a page that the flow opens next covers them.
  queueMicrotask(() => {
    const field = document.querySelector<HTMLElement>(".page:not([inert]) [aria-invalid=true]");
    // While the form is sent, its fields can be seen, though they can't take the focus.
    field?.scrollIntoView({ block: "nearest" });
    // A group, such as radio buttons, can't take the focus itself.
    (field?.querySelector<HTMLElement>("input, button") ?? field)?.focus();
  });
}
