using System.Globalization;

namespace Grimhold.Content;

static class Program
{
    static int Main(string[] args)
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        if (args is ["build", var content, var index])
            return new ContentBuild(Path.GetFullPath(content), new(Store.DefaultFolder())).Run(index) ? 0 : 1;
        if (args is ["pack", var built, var pack])
        {
            Publication.Write(built, pack);
            return 0;
        }
        Console.Error.WriteLine("usage: build CONTENT INDEX | pack INDEX PACK");
        return 2;
    }
}
