namespace Grimhold;

/// <summary>The ledger of what was bought.</summary>
public sealed class IAPStoreManager : Store<IAPStoreManager>
{
    public bool CheckIAPPackage(int packID) => Db.Scalar<int>("select count(*) from IAPStoreDBModel where packID = ?", packID) > 0;
}
