/*
 * Checks the two ways to read a table, the typed Parse.CsvText and the line-based CSVReader, along
 * with the tuner that overrides cells and the writers. Expected values are plain strings, in which
 * "-" marks a cell that is empty or missing. The writer test feeds its output back to CSVReader,
 * so quoting has to agree on both sides.
 */
namespace Framework.Tests;

public sealed class CsvTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Bare 007 is a number and loses its zeros, while quoted it stays text. Backslash escapes
    /// count only inside quotes, and a doubled quote ends the field after its first half. A lone
    /// carriage return ends a record, blank lines give none, and an unclosed quote leaves the
    /// record empty.
    /// </summary>
    [Theory]
    [InlineData("a,b,c\n7,\"x, y\",3", "7|x, y|3")]
    [InlineData("a,b\r\n1,\r2,z\n", "1|- 2|z")]
    [InlineData("a,b\n1,2\n\n3", "1|2 -|3")]
    [InlineData("a,b,c,d\n007,1.50,12abc,\"007\"", "7|1.5|12|007")]
    [InlineData("a,b,c\n\"x\\\"y\\\"\",x\\\"y\\\",\"a\"\"b\"", "x\"y\"|x\\\"y\\\"|a")]
    [InlineData("a,b\n\"line\nbreak\", é", "line\nbreak| é")]
    [InlineData("a,b\n\"open", "-|-")]
    [InlineData("", "-")]
    public void FieldsAreTypedByTheirFirstCharacter(string table, string records)
    {
        List<string> read = [];
        Parse.CsvText(table, null, csv =>
        {
            // Reads one field per header column, and runs before the first look at done, so even
            // an empty table yields a record.
            do read.Add(string.Join('|', csv.header.Select(_ => csv.ReadString("-"))));
            while (!csv.done);
        });
        Assert.Equal(records, string.Join(' ', read));
    }

    [Fact]
    public void AnEmptyFieldLeavesTheVariableAlone() => Parse.CsvText("a,b,c\n-1.5,,true", null, csv =>
        {
            float a = 1;
            int b = 2;
            bool c = false;
            csv.Read(ref a);
            csv.Read(ref b);
            // Had the empty second field not been passed over, this would read the wrong cell.
            csv.Read(ref c);
            Assert.Equal((-1.5f, 2, true), (a, b, c));
        });

    [Fact]
    public void TuningReplacesCellsByKeyAndColumn()
    {
        var tuning = new Dataset();
        tuning.SyncReply(
            Parse.Tree(
                """
                "tun_1":{"file":"t","index":"x","rows":{"a|3":{"price":"1","name":"kept"}}},
                "tun_2":{"file":"t","index":"x|y","rows":{"a|3":{"price":"250","x":"never"},"b|3":{"price":7}}},
                "tun_3":{"file":"other","index":"x","rows":{"c|3":{"price":"0"}}}
                """
            ),
            null,
            null
        );
        var reader = CSVReader.LoadFromString("x,y,price,name\na,3,5,n\nb,3,5,n\nc,3,5,n", new CsvTuner(tuning, "t"));
        // Both sets for file t are merged cell by cell: price 250 from the later one beats 1, and
        // the name of the earlier one stays. Key column x isn't overwritten, a price given as a
        // bare number reads as empty, and row c is untouched because its set names another file.
        Assert.Equal(["a,3,250,kept", "b,3,-,n", "c,3,5,n"], Lines(reader));
        Assert.False(new CsvTuner(tuning, "untouched").enabled);
    }

    [Fact]
    public void TheLineReaderFillsOneMissingCellAndKeepsMore()
    {
        // Row 2 lacks two cells and keeps x and y from the row above; row 3 lacks only the last,
        // which becomes empty.
        Assert.Equal(["1,x,y", "2,x,y", "3,z,-"], Lines(CSVReader.LoadFromString("a,b,c\n1,x,y\n2\n\n3,z")));

        var reader = CSVReader.LoadFromString("f,b\nabc,0");
        reader.NextLine();
        // Text that is no number returns false and yields the default, whereas "0" is a valid
        // false and beats the default of true.
        Assert.Equal((false, 2.5f, true, false), (reader.Get("f", out float f, 2.5f), f, reader.Get("b", out bool b, true), b));
        Assert.Null(reader.Get("absent"));
        Assert.StartsWith("[ERROR]CSVReader: invalid column: absent", Assert.Single(stage.TakeErrors()));
    }

    [Fact]
    public void WhatTheWritersWriteTheReaderReads()
    {
        const string Awkward = "say \"hi\", twice\nplease";
        var writer = new CSVWriter();
        writer.Set("a", 1.5f);
        writer.NewLine();
        writer.Set("b", true);
        Assert.Equal("a,b\n1.5,\n,1", writer.ToString());
        // ToString has not closed the row, so this cell joins the b already set in it.
        writer.Set("a", Awkward);
        Assert.Equal(["1.5,-", Awkward + ",1"], Lines(CSVReader.LoadFromString(writer.ToString())));

        // Columns become lines: 1 and "x" form the first, null and 2.5 the second, with null
        // written as an empty cell.
        Assert.Equal(
            "1,\"x\"\n,2.5",
            new Csv()
                .Transpose(
                    new object?[,]
                    {
                        { 1, null },
                        { "x", 2.5 },
                    }
                )
                .ToString()
        );
    }

    /// <summary>
    /// Works lazily and moves the reader on, so a reader can be listed only once.
    /// </summary>
    private static IEnumerable<string> Lines(CSVReader reader)
    {
        while (reader.NextLine())
            yield return string.Join(',', reader.columns.Select(column => reader.Get(column, "-")));
    }
}
