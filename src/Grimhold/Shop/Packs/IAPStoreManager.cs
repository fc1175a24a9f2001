namespace Grimhold;

/// <summary>The ledger of what was bought.</summary>
public sealed class IAPStoreManager : Store<IAPStoreManager>
{
    static SaveConnection Save => PlayerManager.GetInstance().ds._connection;

    public bool CheckIAPPackage(int packID) => Save.Scalar<int>("select count(*) from IAPStoreDBModel where packID = ?", packID) > 0;
}
