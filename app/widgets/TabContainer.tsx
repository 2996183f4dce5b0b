import { type ComponentChildren, toChildArray, type VNode } from "preact";
import { useId, useRef, useState } from "preact/hooks";
import type { Entity } from "../../model/entity";
import { say, type Wording } from "../runtime/texts";
import { styleOf } from "../theme/style";
import type { AttributeFor } from "./Field";
import { type Look, seen } from "./look";

interface TabProps {
  title: Wording;
  children?: ComponentChildren;
}

interface Props<T extends Entity> extends Look {
  /** The object and its attribute that hold the number of the shown tab, from 0 on, where flows change it, too. */
  of?: T;
  at?: AttributeFor<T, number>;
  children: ComponentChildren;
}

/** One tab of a `TabContainer`, which draws it. */
export const Tab = (_: TabProps) => null;

/**
 * Tabs, of which one is shown. What stands on a tab is drawn when the user first comes to it, and
 * stays as it was left.
 */
export function TabContainer<T extends Entity>({ of, at, children, ...look }: Props<T>) {
  const [own, setOwn] = useState(0);
  const shown = at && (of as Record<string, unknown> | undefined);
  const current = shown ? Number(shown[at]) : own;
  const visited = useRef(new Set<number>()).current.add(current);
  const bar = useRef<HTMLDivElement>(null);
  const id = useId();
  if (!seen(look)) return null;
  const style = styleOf("TabContainer", look.class);
  const tabs = toChildArray(children).map((tab) => (tab as VNode<TabProps>).props);
  const show = (tab: number) => {
    if (shown) shown[at] = tab;
    else setOwn(tab);
  };
  const go = (to: number) => {
    show(to);
    (bar.current?.children[to] as HTMLElement | undefined)?.focus();
  };
  return (
    <>
      <div
        ref={bar}
        class={style.tabBar}
        role="tablist"
        onKeyDown={({ key }) => {
          const step = { ArrowRight: 1, ArrowLeft: -1 }[key];
          if (step) go((current + step + tabs.length) % tabs.length);
        }}
      >
        {tabs.map(({ title }, index) => (
          <button
            key={say(title)}
            type="button"
            class={style.tab}
            role="tab"
            id={`${id}-${index}`}
            aria-selected={index === current}
            aria-controls={`${id}-${index}-panel`}
            tabIndex={index === current ? 0 : -1}
            onClick={() => show(index)}
          >
            <span class={index === current ? style.activeLabel : style.label}>{say(title)}</span>
            {index === current && <span class={style.indicator} />}
          </button>
        ))}
      </div>
      {tabs.map((tab, index) => (
        <div
          key={say(tab.title)}
          class={style.content}
          role="tabpanel"
          id={`${id}-${index}-panel`}
          aria-labelledby={`${id}-${index}`}
          hidden={index !== current}
        >
          {visited.has(index) && tab.children}
        </div>
      ))}
    </>
  );
}
