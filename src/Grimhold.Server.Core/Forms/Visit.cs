namespace Grimhold.Server;

/// <summary>One request while it is answered. Account is that of the session, 0 where the servlet needs none; Now is UTC.</summary>
sealed record Visit(Form Form, Sql Sql, int Account, DateTime Now, ServerRules Rules);
