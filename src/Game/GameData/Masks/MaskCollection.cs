/*
 * Holds one page of the mask book: its masks, their offsets, its colours and its place in the
 * order, by which LoadMaskCollections sorts.
 */
namespace Heist;

public static partial class Constants
{
    public enum SpreadType
    {
        /// <summary>
        /// The zero value, so a new page has it until its spread is set.
        /// </summary>
        Unknown,
        Single,
        Double,
    }

    /// <summary>A page or double page of the book of masks.</summary>
    public sealed partial class MaskCollection(string id)
    {
        /// <summary>
        /// Sets the lists' initial capacity only; they would grow beyond it without an error.
        /// </summary>
        public const int MaxMasks = 6;

        public readonly string id = id;
        public readonly List<ThiefMask> masks = new(MaxMasks);
        public readonly List<Vector3> offsets = new(MaxMasks);
        public SpreadType spreadType;
        public int sequence;

        [Column("collection_title_colour")]
        public Colour collectionBackgroundColour;

        [Column("collection_ui_colour")]
        public Colour collectionUIColour;
        public Achievement? achievement;

        public string description => Texts.Get("mask_collections_text", id);
    }
}
