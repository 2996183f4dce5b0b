import { apps } from "./apps.ts";
import { assistant } from "./assistant.ts";
import { cafeteria } from "./cafeteria.ts";
import { inbox } from "./inbox.ts";
import { leave } from "./leave.ts";
import { meetings } from "./meetings.ts";
import { money } from "./money.ts";
import { news } from "./news.ts";
import { overview } from "./overview.ts";
import { people } from "./people.ts";
import { planning } from "./planning.ts";
import { profile } from "./profile.ts";
import { shifts } from "./shifts.ts";
import { tasks } from "./tasks.ts";

export const features = { ...apps, ...assistant, ...cafeteria, ...inbox, ...leave, ...meetings, ...money, ...news, ...overview, ...people, ...planning, ...profile, ...shifts, ...tasks };
