namespace Grimhold.Content;

static class Program
{
    static int Main(string[] args) => 0;
}
