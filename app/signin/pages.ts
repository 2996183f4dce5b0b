import "./Login";
