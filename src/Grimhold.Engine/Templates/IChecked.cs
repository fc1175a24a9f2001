namespace Grimhold.Engine;

/// A component whose values must fit together: a figure and the clip it begins with. Asked by the content check only.
interface IChecked
{
    /// What is wrong with what the template gave it; none is "".
    string Fault();
}
