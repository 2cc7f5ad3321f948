using Engine.Scene;

namespace Orvane.TravelSystem;

/// <summary>The event that is being played, and who stands for which of its answers.</summary>
public sealed class TravelEvent
{
    Character?[] attributeChars = [];

    public TravelEventData TravelEventData { get; set; } = null!;
    public Signal Skip { get; } = new();
    public Signal<BaseAttribute> OptionSelectedCallback { get; } = new();

    /// <summary>A party in which nobody is good enough at anything may always leave.</summary>
    public bool CanSkip => TravelEventData.HasSkipOption || Array.TrueForAll(attributeChars, character => character == null);

    public void AddCharacters(IEnumerable<Character> characters)
    {
        var party = characters.ToList();
        party.Shuffle();
        var speakers = ChoiceRules.Speakers(party.ConvertAll(hero => hero.BaseAttributes), () => World.Current.Dice.Float(0, 1) > .5f);
        attributeChars = Array.ConvertAll(speakers, place => party.ElementAtOrDefault(place));
    }

    /// <summary>Whoever stands for an attribute; none when that answer is not offered.</summary>
    public Character? GetCharacter(BaseAttribute attribute) => attributeChars.ElementAtOrDefault((int)attribute);

    public void OnOptionSelected(BaseAttribute attribute) => OptionSelectedCallback.Raise(attribute);

    public void OnSkip() => Skip.Raise();
}
