using System.Text;

namespace Stage;

/// <summary>What a program prints is for whoever looks on: on a full disk, or after the terminal was closed, it goes on without.</summary>
public sealed class PatientConsole : TextWriter
{
    private readonly TextWriter console;

    private PatientConsole(TextWriter console) => this.console = console;

    public override Encoding Encoding => console.Encoding;

    /// <summary>To be called before anything is printed.</summary>
    public static void Install()
    {
        Console.SetOut(new PatientConsole(Console.Out));
        Console.SetError(new PatientConsole(Console.Error));
    }

    public override void Write(char letter) => Write([letter], 0, 1);

    public override void Write(char[] letters, int start, int count)
    {
        try
        {
            console.Write(letters, start, count);
        }
        catch (IOException)
        {
            // There is nobody to tell.
        }
    }
}
