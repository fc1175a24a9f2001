namespace Grimhold.Engine;

/// <summary>Checks that every template can be made, and that what it names exists.</summary>
sealed class TemplateRule : ContentRule
{
    public override void Check(ContentCheck check)
    {
        var before = Templates.Faults;
        Templates.Forget();
        Templates.Faults = check.Fault;
        try
        {
            foreach (var name in Templates.Names)
                try { Templates.Find(name); }
                catch (TemplateException e) { check.Fault(e.Fault); }
        }
        finally
        {
            Templates.Faults = before;
            Templates.Forget();
        }
    }
}
