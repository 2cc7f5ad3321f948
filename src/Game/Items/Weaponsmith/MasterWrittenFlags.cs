namespace Orvane.Weaponsmith;

sealed class MasterWrittenFlags : WrittenFlags
{
    public override IEnumerable<string> All => WeaponsmithData.Ids.Concat(ScanMasterRules.Masters).Select(StoryFlags.Purchased);
}
