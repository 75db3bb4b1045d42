using Desktop;

try
{
    return (int)App.Run(Options.Parse(args));
}
catch (UsageException mistake)
{
    Console.Error.WriteLine(mistake.Message);
    return (int)Outcome.WrongUse;
}
