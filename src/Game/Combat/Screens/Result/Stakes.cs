/// <summary>What a lost battle takes from a party. The difference between before and after is the loss.</summary>
/// <param name="Experience">That of all heroes on their way to the next level.</param>
public readonly record struct Stakes(int Experience, int Credits, int Reputation)
{
    public static Stakes OfParty() => new(
        CharacterManager.Instance.MainCharacters.Sum(hero => hero.Base.Level.CurrentExperience),
        InventoryManager.Instance.Credits,
        GameManager.Instance.SlotData.CampaignData.Reputation);

    public static Stakes operator -(Stakes before, Stakes after) =>
        new(before.Experience - after.Experience, before.Credits - after.Credits, before.Reputation - after.Reputation);
}
