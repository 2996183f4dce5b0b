import "./core/Tasks_Overview";
import "./core/errorPages";
import "./core/searchPages";
import "./core/viewerPages";
import { pagesOfSource } from "./core/sourcePages";
import { taskSources } from "./sources";

for (const source of taskSources) pagesOfSource(source);
