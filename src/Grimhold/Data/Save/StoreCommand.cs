/*
 * Writes text straight into the save's key-value table, split at the first space only, so values
 * may contain spaces.
 */
namespace Grimhold;

sealed class StoreCommand() : ScriptCommand("store", "auto.tab 3  a value of the save, by its key")
{
    public override Func<bool>? Run(string text)
    {
        if (text.Split(' ', 2) is not [var key, var value]) throw new FormatException("say key and value: store auto.tab 3");
        Property.SetText(key, value);
        return null;
    }
}
