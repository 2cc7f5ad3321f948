/*
 * Lists two story flags, purchased and visited, for each weapon and scan master.
 */
namespace Orvane.Weaponsmith;

sealed class MasterWrittenFlags : WrittenFlags
{
    public override IEnumerable<string> All => WeaponsmithData.Ids.Concat(ScanMasterRules.Masters)
        .SelectMany(master => new[] { StoryFlags.Purchased(master), master + CraftWeaponUpgrade.Visited });
}
