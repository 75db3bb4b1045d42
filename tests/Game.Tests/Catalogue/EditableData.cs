/*
 * Copies the tables and texts into a temporary folder and points DataFiles.Root at it, so that
 * edits never touch the shipped files. The constructor reads through the old root and switches
 * only once the copy is complete. Replace, SetCell and SetColumn read the current text and save it
 * through Write, so edits add up; dispose the copy to get the old root back.
 */
using System.Text.RegularExpressions;

namespace Heist.Tests;

/// <summary>A copy of the shipped tables and texts that a test may change; the game reads it until it is disposed.</summary>
internal sealed partial class EditableData : IDisposable
{
    private readonly string shipped = DataFiles.Root;
    private readonly DirectoryInfo copy = Directory.CreateTempSubdirectory("heist-data-");

    public EditableData()
    {
        foreach (string path in DataFiles.List("tables").Concat(DataFiles.List("text")))
        {
            copy.CreateSubdirectory(Path.GetDirectoryName(path)!);
            Write(path, DataFiles.ReadText(path)!);
        }

        DataFiles.Root = copy.FullName;
    }

    /// <summary>
    /// Splits only at commas with an even number of quotes after them, so a,"0,2,4",b gives three
    /// cells.
    /// </summary>
    [GeneratedRegex(""",(?=(?:[^"]*"[^"]*")*[^"]*$)""")]
    private static partial Regex CommaOutsideQuotes { get; }

    public void Write(string path, string text) => File.WriteAllText(Path.Combine(copy.FullName, path), text);

    public void Replace(string path, string old, string text)
    {
        // Fails at once when the table no longer holds the text, rather than testing unchanged
        // data.
        Assert.Contains(old, DataFiles.ReadText(path));
        Write(path, DataFiles.ReadText(path)!.Replace(old, text));
    }

    /// <summary>Lines and columns count from 1. False when the table has no such column.</summary>
    public bool SetCell(string path, int line, int column, string text) => SetCells(path, (line - 1)..line, column, text);

    public bool SetColumn(string path, int column, string text) => SetCells(path, 1.., column, text);

    public void Dispose()
    {
        DataFiles.Root = shipped;
        copy.Delete(recursive: true);
    }

    private bool SetCells(string path, System.Range changed, int column, string text)
    {
        string[] lines = DataFiles.ReadText(path)!.TrimEnd('\n').Split('\n');
        if (column > lines[0].Split(',').Length)
            return false;
        foreach (ref string line in lines.AsSpan(changed))
        {
            string[] cells = CommaOutsideQuotes.Split(line);
            cells[column - 1] = text;
            line = string.Join(',', cells);
        }
        Write(path, string.Join('\n', lines));
        return true;
    }
}
