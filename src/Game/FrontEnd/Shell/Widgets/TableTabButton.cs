/*
 * Carries a tab button's label as a public field, without behaviour.
 */
namespace FE;

public sealed class TableTabButton : Component
{
    public Label Textfield = null!;
}
