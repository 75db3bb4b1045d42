/*
 * Runs the app and turns a UsageException into the exit code WrongUse.
 */
using Desktop;
using Stage.Window;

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
