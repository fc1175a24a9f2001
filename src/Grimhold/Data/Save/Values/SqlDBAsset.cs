namespace Grimhold;

/// <summary>Base of components that keep one number under a key of their own.</summary>
public class SqlDBAsset : Component
{
    public string saveKey = "";

    public virtual void SetDataValue(double dataValue) => Property.SetDouble(saveKey, dataValue);

    /// <summary>The number as it is stored, none if it was never written. For tools that look into a save.</summary>
    public virtual string? GetDataSave() => Db.Property(saveKey);
}
