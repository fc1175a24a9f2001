namespace Grimhold.Server;

/// <summary>One request while it is answered. Session is empty where the servlet needs none; Now is UTC.</summary>
sealed record Visit(Form Form, Sql Sql, Session Session, DateTime Now, ServerRules Rules, Func<bool> MayAdd)
{
    public int Account => Session.Account;

    /// <summary>
    /// Asks whether one more player or device may be stored, before anything is for one that is not known yet; refuses if not.
    /// </summary>
    public void AdmitStranger() => Refusal.Unless(MayAdd(), Status.TooManyStrangers);
}
