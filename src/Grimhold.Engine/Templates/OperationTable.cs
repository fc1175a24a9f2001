namespace Grimhold.Engine;

/// Operations that a template bound to named events of a clip: events="shoot: Shoot; land: Shake(2)".
[Copied]
public sealed class OperationTable
{
    public List<string> Events { get; set; } = [];
    public List<Operation> Operations { get; set; } = [];

    public void Run(string name)
    {
        for (int i = 0; i < Events.Count; i++)
            if (Events[i] == name)
                try { Operations[i].Run(); }
                catch (Exception e) { Log.Error($"{Operations[i].Call}", e); }
    }
}
