import { apps } from "./apps";
import { assistant } from "./assistant";
import { cafeteria } from "./cafeteria";
import { inbox } from "./inbox";
import { leave } from "./leave";
import { meetings } from "./meetings";
import { money } from "./money";
import { news } from "./news";
import { overview } from "./overview";
import { people } from "./people";
import { planning } from "./planning";
import { profile } from "./profile";
import { shifts } from "./shifts";
import { tasks } from "./tasks";

export const features = {
  ...apps,
  ...assistant,
  ...cafeteria,
  ...inbox,
  ...leave,
  ...meetings,
  ...money,
  ...news,
  ...overview,
  ...people,
  ...planning,
  ...profile,
  ...shifts,
  ...tasks,
};
