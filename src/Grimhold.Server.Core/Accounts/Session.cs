namespace Grimhold.Server;

/// <summary>Who sends a request: the account, and the upload that this session has begun; none from a game that marks no uploads.</summary>
readonly record struct Session(int Account, string? Upload);
