global using Realm;
global using Rules;
