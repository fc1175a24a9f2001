namespace Grimhold.Engine;

/// <summary>A component whose values must fit together: a figure and the clip it begins with. Asked by the content check only.</summary>
interface IChecked
{
    /// <summary>What is wrong with what the template gave it; none is "".</summary>
    string Fault();
}
