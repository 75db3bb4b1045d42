/*
 * Supplies the fixed vocabulary from which Population.Settle names its people and clans. The crews
 * are parsed once, when the class is first used, and Population pairs them by position with groups
 * of members. Nicks composes names on demand from three word lists, drawing on the dice it is
 * handed. Settle goes on using those same dice for masks, scores and clans, so a changed word list
 * or an extra throw also alters what is drawn after it.
 */
namespace Server;

/// <summary>What the generated players and their clans are called. All of it obeys the rules for what people may type.</summary>
internal static class Aliases
{
    /// <summary>
    /// Each of these 80 is a whole nick and goes in without the length test in Nicks, so a new one
    /// must itself fit MaxNickLength.
    /// </summary>
    private const string Handles = """
        Magpie Tiptoe Velvet Nickel Juniper Whisker Domino Pepper Lantern Biscuit Marlow Quill Latchkey Crowbar Drainpipe Mothball
        Tuppence Skylight Alibi Cufflink Hatpin Doorstop Gaslight Pickle Shoelace Crumpet Fuse Tumbler Sixpence Catflap Trinket Mittens
        Nightjar Chimney Keyhole Sardine Custard Pocket Inkblot Thimble Rafters Swag Decoy Teacup Wicket Bramble Cobweb Fidget Gherkin Hush
        Jackdaw Kipper Limpet Muffle Nutmeg Oddsock Parsnip Ratchet Smudge Toffee Umbrella Vesper Waffle Zigzag Humbug Doormat Scarper Noodle
        Getaway Lookout Butterfinger NotAThief JustLooking WrongHouse BackIn5 ItWasOpen InnocentFace TheOtherGuy NoComment PlanB
        """;

    /// <summary>
    /// Split at spaces, so an epithet of two words needs a hyphen, as in Two-Hat.
    /// </summary>
    private const string Epithets =
        "Slow Lucky Quiet Little Big Old Honest Sly Tall Uncle Auntie Dr. Sir Madam Lefty Shy Fast Sleepy Dapper Two-Hat";

    private const string GivenNames = """
        Mabel Otto Ines Hugo Nell Bruno Dot Ravi Suki Ambrose Wanda Teo Olga Percy Zara Milo Freya Kofi Edie Lars Rosa Idris Yuki Gus Maud
        Anton Bea Chen Dinah Enzo Fern Greta Hal Ivy Jonas Kit Lotte Mo Nadia Omar
        """;

    // The oldest and strongest first.
    private const string CrewLines = """
        Old Lags|LAGS|Robbing the same bank since before it was built.
        Velvet Gloves|VLVT|We leave no prints and, on request, a receipt.
        Night Shift|NIGHT|Long hours, good company, other people's money.
        The Syndicate|SYND|There is no syndicate. Apply within.
        Crosshairs|CROSS|Steady hands and a very good view.
        Silent Alarm|SHH|You will not hear us coming. Nor will you hear from us.
        Inside Job|INJOB|We know someone who knows someone.
        Moonlighters|MOON|Perfectly respectable until about nine.
        The Long Con|CON|Patience is a virtue. It is the only one we have.
        Gilt Complex|GILT|We feel terrible about all this gold.
        Safe Hands|SAFE|Your valuables could not be in better ones.
        Loose Change|COIN|It all adds up.
        Roof Club|ROOF|Snipers mostly. Bring a flask.
        Usual Alibis|ALIBI|We were all at each other's houses.
        Cat Burglars|CATS|Nine lives each, and most of them spent.
        Fine Print|FINE|Nowhere did it say we could not take it.
        Withdrawals|CASH|No card, no queue, no questions.
        The Magpies|MAGS|If it shines, we have already seen it.
        Back Door Co.|DOOR|Deliveries in, rather more deliveries out.
        Hush Money|HUSH|Say nothing. Play daily.
        Bag Handlers|BAGS|The bag is what matters.
        Tea Leaves|TEA|Kettle on at ten, vault open by half past.
        Plan C|PLANC|The first two went badly.
        Sticky Mitts|MITTS|Things just come away in our hands.
        The Lookouts|LOOK|We saw it coming and went anyway.
        Spare Keys|KEYS|We have one for yours, too.
        Soft Shoes|SOFT|Quiet people who run very fast.
        Small Fry|FRY|Too little to hit. That is the whole plan.
        Day Release|DAY|Must be back by six.
        Van Club|VAN|Mostly here for the drive.
        Odd Socks|SOCKS|Nobody matches, everybody is welcome.
        Bush League|BUSH|That shrub was always there.
        The Decoys|DECOY|Look over here! No, here!
        Petty Cash|PETTY|Small sums, large grudges.
        Wrong Bank|OOPS|It looked like the one on the map.
        Late Starters|LATE|The van waits. Usually.
        Barrel Folk|BRRL|Beginners welcome. Bring your own barrel.
        First Offence|FIRST|It was only a small bank.
        Crumb Trail|CRUMB|Friendly crew, leaky bags.
        Open Window|OPEN|Climb in, we will show you around.
        """;

    /// <summary>
    /// Order and number both matter. Population.FoundClans hands the most senior joiners to the
    /// first crews, and HasFounded counts ids below FirstClan plus this count as original clans, so
    /// adding a line moves that boundary for stores already settled. Each line needs two bars:
    /// "Plan C|PLANC|The first two went badly." gives name, tag and description, while a third bar
    /// would cut the description short.
    /// </summary>
    public static IReadOnlyList<Crew> Crews { get; } =
    [
        .. CrewLines
            .Split('\n', StringSplitOptions.TrimEntries)
            .Select(line => line.Split('|'))
            .Select(parts => new Crew(parts[0], parts[1], parts[2])),
    ];

    /// <summary>Messages of the day.</summary>
    public static IReadOnlyList<string> Notices { get; } =
    [
        "Whoever left a sandwich in the van, it has been fenced.",
        "Three rounds a day keeps us in the table. Four keeps us in biscuits.",
        "Reminder - the bush is not cover if it is running.",
        "Welcome, new faces. Please keep them covered.",
        "Good work last week. Nobody say where.",
        "Open your gifts. They were stolen with love.",
        "If the dot is on you, it is your turn to be the distraction.",
    ];

    /// <summary>All different, in the several styles that people name themselves in.</summary>
    public static string[] Nicks(int count, Random dice)
    {
        string[] handles = Words(Handles);
        string[] epithets = Words(Epithets);
        string[] given = Words(GivenNames);
        // The handles all go in first, so a count below 80 still returns 80 nicks. For the 200
        // persons, 120 more are composed.
        HashSet<string> nicks = [.. handles];
        // Counts the set and not the throws, since a duplicate adds nothing. The count must stay
        // within what the lists can yield, at most 80 + 40 × (90 + 20 + 20) = 5280, or the loop
        // would not end.
        while (nicks.Count < count)
        {
            string name = given[dice.Next(given.Length)];
            // One in eight looks like mabel_47, with a number from 10 to 99, one in eight like
            // "Mabel C.", with a letter from A to T, and the other six like "Sly Mabel".
            string nick = dice.Next(8) switch
            {
                0 => $"{name.ToLowerInvariant()}_{dice.Next(10, 100)}",
                1 => $"{name} {(char)('A' + dice.Next(20))}.",
                _ => $"{epithets[dice.Next(epithets.Length)]} {name}",
            };
            // One that is too long is dropped and thrown again, not cut.
            if (nick.Length <= Heist.RegexHelper.MaxNickLength)
                nicks.Add(nick);
        }
        string[] shuffled = [.. nicks];
        // Population deals nicks out by index; unshuffled, the handles would all go to the lowest
        // ids.
        dice.Shuffle(shuffled);
        return shuffled;
    }

    /// <summary>
    /// Splitting at both \r and \n makes either kind of line ending in the source work, and the
    /// empty pieces between them are dropped.
    /// </summary>
    private static string[] Words(string text) => text.Split([' ', '\r', '\n'], StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// Population.Describe copies the three parts unchanged into the clan's profile.
    /// </summary>
    public sealed record Crew(string Name, string Tag, string Description);
}
