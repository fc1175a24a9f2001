namespace Grimhold.Engine;

/// <summary>A component whose values must fit together: a figure and the clip it begins with. Asked by the content check only.</summary>
interface IChecked
{
    /// <summary>Tells what is wrong with the values that the template gave the component; none is "".</summary>
    string Fault();
}
