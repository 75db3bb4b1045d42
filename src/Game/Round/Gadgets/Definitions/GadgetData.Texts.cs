/*
 * Turns a gadget's row into shop texts: the name and description are looked up by productID, the
 * parameter lines by the entries of statParams. Descriptions then pass through FormatDescription,
 * which replaces bracketed names by this level's values. Subclasses override it, call the base
 * first and add their own placeholders with Put, PutFactor or PutModifier.
 */
using System.Globalization;

namespace Heist;

public partial class GadgetData
{
    public override string name => Texts.Get("gadget_name_text", productID);
    public override string description => ProcessDescription();

    protected static NumberFormatInfo NFI => Texts.NFI;

    public virtual string ProcessDescription() => FormatDescription(Texts.Get("gadget_description_text", productID));

    public string GetParamText(int i) => i < statParams.Count ? Texts.Get("gadget_param_text", statParams[i][0]) : "";

    /// <summary>
    /// An entry without "=" has only its label key, so its description comes out empty, as it does
    /// for an index past the end.
    /// </summary>
    public string GetParamDescription(int i) => i < statParams.Count ? FormatDescription(statParams[i].ElementAtOrDefault(1) ?? "") : "";

    /// <summary>Puts this level's numbers in the place of the names in square brackets.</summary>
    public virtual string FormatDescription(string text)
    {
        Put(ref text, "equipCooldown", equipCoolDown);
        Put(ref text, "charges", charges);
        text = text.Replace("[quality]", quality.ToString().ToLowerInvariant());
        Put(ref text, "cooldown", coolDown);
        Put(ref text, "duration", duration);
        Put(ref text, "health", health);
        // For a speedMul of 1.25 the text gets 1.25, 125 percent or 25 percent, depending on the
        // form it uses.
        PutFactor(ref text, "speedmul", speedMul);

        // Without a matching row the area effect's placeholders stay in the text as they are.
        if (Constants.areaEffects.TryGetValue(areaEffectHash, out Constants.AreaEffectDef? effect))
        {
            PutFactor(ref text, "areafx:cust", effect.custom);
            Put(ref text, "areafx:dmg", effect.damage);
            Put(ref text, "areafx:dur", effect.duration);
            Put(ref text, "areafx:freq", effect.frequency);
            Put(ref text, "areafx:trig_r", effect.triggerRadius);
            Put(ref text, "areafx:fx_r", effect.effectRadius);
        }

        if (Constants.bombs.TryGetValue(bombHash, out Constants.BombDef? bomb))
        {
            Put(ref text, "bomb:life_t", bomb.lifeTime);
            Put(ref text, "bomb:disarm_t", bomb.disarmTime);
        }

        return text;
    }

    /// <summary>
    /// Replaces every occurrence and tells whether there was one; PutFactor relies on the false to
    /// try its next form.
    /// </summary>
    protected static bool Put<T>(ref string text, string placeholder, T value, string? format = null)
        where T : IFormattable
    {
        string bracketed = $"[{placeholder}]";
        if (!text.Contains(bracketed, StringComparison.Ordinal))
            return false;
        text = text.Replace(bracketed, value.ToString(format, NFI));
        return true;
    }

    /// <summary>Fills the first form found of three: "[name]" plain, "[name%]" in percent, "[name&amp;]" the percent above 100.</summary>
    protected static bool PutFactor(ref string text, string placeholder, float value) =>
        Put(ref text, placeholder, value)
        || Put(ref text, placeholder + '%', value, "P0")
        || Put(ref text, placeholder + '&', value - 1, "P0");

    /// <summary>
    /// Texts without the named placeholder get three arguments instead: a modifier of 0.25 passes
    /// 0.25, 25 and 75.
    /// </summary>
    protected static string PutModifier(string text, float modifier) =>
        PutFactor(ref text, "statmod:mod", modifier) ? text : Texts.Fill(NFI, text, modifier, modifier * 100, (1 - modifier) * 100);
}
