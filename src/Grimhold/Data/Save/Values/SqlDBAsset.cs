namespace Grimhold;

/// Base of components that keep one number under a key of their own.
public class SqlDBAsset : Component
{
    public string saveKey = "";

    public virtual void SetDataValue(double dataValue) => Property.SetDouble(saveKey, dataValue);

    /// The number as it is stored, none if it was never written.
    public virtual string? GetDataSave() => PlayerManager.GetInstance().ds._connection.Property(saveKey);
}
