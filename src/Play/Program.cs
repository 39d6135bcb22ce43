/*
 * Ends a Refusal as one line on the error stream and its exit code.
 */
using Play;

Terminal.Open();
try
{
    var options = Options.Read(args);
    if (!options.Help) return Stage.Run(options);
    Console.Write(Options.HelpText());
    return 0;
}
catch (Refusal e)
{
    Console.Error.WriteLine(e.Message);
    return e.ExitCode;
}
