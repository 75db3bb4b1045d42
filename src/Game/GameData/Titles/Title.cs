namespace Heist;

public static partial class Constants
{
    /// <summary>A title that a player holds: a known one, or one made by players, which brings its own texts.</summary>
    public sealed class Title
    {
        public string id = "";
        public TitleDef? def;
        public TitleVariety variety;
        public CommodityQuality quality;
        public DateTime awarded;

        public string style
        {
            get => string.IsNullOrEmpty(field) ? Texts.Get("titles_stylings_text", id) : field;
            set;
        }

        public string description
        {
            get => string.IsNullOrEmpty(field) ? Texts.Get("titles_descriptions_text", id) : field;
            set;
        }
    }
}
