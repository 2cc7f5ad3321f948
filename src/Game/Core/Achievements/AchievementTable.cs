/*
 * Supplies the list from which AchievementsManager.LoadAchievements builds the player's
 * achievements. It compares the saved ids with these, order included, and when they differ
 * rebuilds the list, carrying progress over by id.
 */
namespace Orvane.Core;

/// <summary>Everything that can be achieved. Those with a number are counted up to it; the others happen once.</summary>
static class AchievementTable
{
    /// <summary>
    /// A renamed id therefore starts from nothing. A number above 0 makes an achievement count:
    /// "spaceexplorer" unlocks once its value reaches 4.
    /// </summary>
    public static readonly (string Id, int Required)[] All =
    [
        ("grindmaster", 0),
        ("tantonarmyknife", 0),
        ("classy", 0),
        ("fullsquad", 0),
        ("talkative", 50),
        ("spaceyintern", 25),
        ("thatsbrutal", 0),
        ("spacepope", 0),
        ("battlemedic", 0),
        ("medic", 0),
        ("planetprober", 100),
        ("whatdoesthatship", 0),
        ("allaboutpoints", 0),
        ("allmylove", 50),
        ("whatsupwiththis", 0),
        ("munchkin", 0),
        ("superstar", 0),
        ("wannabehero", 0),
        ("laststand", 0),
        ("igot99items", 0),
        ("somanychoices", 0),
        ("dinnertime", 0),
        ("doomsdaydevice", 0),
        ("thanksforall", 0),
        ("50credits", 0),
        ("anewera", 0),
        ("economics", 0),
        ("takeiteasy", 0),
        ("masterofdamage", 0),
        ("shaolinblast", 0),
        ("blastofthenorth", 0),
        ("godstomp", 0),
        ("thelongestshot", 0),
        ("spaceexplorer", 4),
    ];
}
