/*
 * Resolves the number named by the record once, while the record is read, then adds the result of
 * a formula to it and later subtracts that same result. BuffSoulCapture finds its number through
 * the same Field method.
 */
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>Adds to the number that the record names.</summary>
public sealed class BuffIncreaseAttribute : BaseBuffChangeAttribute
{
    private AttributeField? field;
    private BuffAmount amount = null!;
    /// <summary>
    /// Kept for the way back, since calculating again could give another value: the formula follows
    /// hit points and distance, and can be random.
    /// </summary>
    private float added;

    protected override void Read(IReadOnlyDictionary<string, string> attributes)
    {
        // An unknown name throws, and Buff then logs the record and gives nothing. A missing name
        // leaves null, with which Add and TakeBack do nothing.
        field = Field(attributes);
        amount = new BuffAmount(attributes);
    }

    /// <summary>The number that a record names, or none if it names none.</summary>
    internal static AttributeField? Field(IReadOnlyDictionary<string, string> attributes) =>
        attributes.FindText(AttributeKey.CharacterAttributeName) is not { } name
            ? null
            : AttributeField.Find(name) ?? throw new FormatException($"A unit has no number of the name {name}");

    protected override void Add()
    {
        if (field is null)
            return;

        added = Calculate(amount);
        field.Add(Live, added);
    }

    protected override void TakeBack() => field?.Add(Live, -added);
}
