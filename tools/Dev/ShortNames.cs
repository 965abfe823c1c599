// Tests and tools ask the client as its own classes do. An account and a guild are the server's here; the client's models are
// Models.mlAccount and Models.mlGuild.
global using static Hourgate.Game.Shortcuts;
global using Account = Hourgate.Server.Account;
global using Guild = Hourgate.Server.Guild;
