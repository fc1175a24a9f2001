namespace Grimhold.Server;

/// <summary>What a servlet asks of a form before Run sees it. Run gives the object that goes back as JSON, or a plain text.</summary>
sealed record Servlet(Func<Visit, Task<object>> Run)
{
    /// <summary>The reply of a servlet that has nothing to tell but its success.</summary>
    public static readonly object Done = new { status = 0 };

    /// <summary>The signed fields: those under "mac", in their order there.</summary>
    public string[] Signed { get; init; } = [];
    /// <summary>A second choice of signed fields, which a form may have instead.</summary>
    public string[] OrSigned { get; init; } = [];
    public string[] Unsigned { get; init; } = [];
    /// <summary>The name of the field that must hold the form key.</summary>
    public string? FormKey { get; init; }

    public bool NeedsSession { get; init; }
    public Access Access { get; init; }
    public bool IsLogin { get; init; }
    /// <summary>Whether the answer is a table of a save, which can be large.</summary>
    public bool IsTable { get; init; }
    /// <summary>Whether the servlet is fetched, not posted.</summary>
    public bool IsPage { get; init; }

    /// <summary>Refuses a form that is incomplete, and then one that does not come from the game.</summary>
    public void Admit(Form form, ServerRules rules)
    {
        foreach (var name in Signed.Concat(Unsigned)) form.Require(name);
        bool isOurs = Signed.Length > 0 ? IsSigned(Signed) || OrSigned.Length > 0 && IsSigned(OrSigned)
            : FormKey is null || Digests.AreEqual(form.Require(FormKey), rules.FormKey);
        if (!isOurs) throw new Refusal(Status.WrongKey);

        bool IsSigned(string[] names) =>
            Digests.AreEqual(form.Require("mac"),
                Convert.ToHexString(Digests.Sha1(rules.SigningKey + string.Concat(names.Select(name => form[name])))));
    }
}
