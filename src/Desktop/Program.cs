using System.Globalization;
using Desktop;
using Stage.Window;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
PatientConsole.Install();

try
{
    return (int)App.Run(Options.Parse(args));
}
catch (UsageException mistake)
{
    Complaint.Show(mistake.Message);
    return (int)Outcome.WrongUse;
}
