using System.Globalization;
using Desktop;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

try
{
    return (int)App.Run(Options.Parse(args));
}
catch (UsageException mistake)
{
    Console.Error.WriteLine(mistake.Message);
    return (int)Outcome.WrongUse;
}
