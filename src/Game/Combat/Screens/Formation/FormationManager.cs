/*
 * Runs the screen on which the party swaps tiles outside a battle. OnStartManager sets up the
 * battle's field, listens to its formation command and opens the window; OnEndManager takes all of
 * that back. In between, clicks on fighters arrive in Formation, which selects or lets go, while
 * the command reports when a move starts and ends. The picked fighter and the moving flag decide
 * which clicks count, and ShowChoice brings hint and tooltips into line after each change.
 */
using Engine.Time;
using Engine.Ui;

namespace Orvane.GroundCombat;

/// <summary>Lets the party change places in peace. It borrows the battle's field, and the battle's command does the moving.</summary>
public sealed class FormationManager : Singleton<FormationManager>, IManager
{
    Fighter? fighter;
    Sequence? turn;
    bool moving;

    public FormationUI UI { get; private set; } = null!;

    static GroundCombatManager Battle => GroundCombatManager.Instance;

    public static void Open() => GameManager.Instance.StartManager(Instance, []);

    public void OnStartManager(object[] list)
    {
        (fighter, moving) = (null, false);
        // Comes before ShowChoice, which walks the fighters on the field.
        Battle.SetupOnlyFormation();
        Battle.FormationCommand.OnChangeFormationStart.Add(OnChangeFormationStart);
        Battle.FormationCommand.OnChangeFormationEnd.Add(OnChangeFormationEnd);
        CharacterCreationManager.Instance.OnCharacterCreate.Add(ShowNewcomer);
        UI.OpenWindow();
        ShowChoice();
    }

    public void OnEndManager()
    {
        // Lets go first, while the field is still set up, so that no fighter is left in its turn
        // and no tile lit.
        Deselect();
        Battle.FormationCommand.OnChangeFormationStart.Remove(OnChangeFormationStart);
        Battle.FormationCommand.OnChangeFormationEnd.Remove(OnChangeFormationEnd);
        CharacterCreationManager.Instance.OnCharacterCreate.Remove(ShowNewcomer);
        Battle.ResetOnlyFormation();
        UI.CloseWindow();
    }

    /// <summary>A click on a fighter selects it and lights the tiles; another click on the same one lets go again.</summary>
    public void Formation(Fighter clicked)
    {
        if (moving) return;
        // With A picked, another click on A lets go, and a click on B changes nothing here: the
        // swap is the command's work.
        if (fighter == clicked) Deselect();
        else if (fighter == null) Select(clicked);
    }

    public void OnClickBackBridge()
    {
        if (!moving) HUBManager.Open(HUB.None);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        UI = InterfaceManager.Instance.Install<FormationUI>(CanvasOrder.FORMATION);
    }

    /// <summary>
    /// Stands in for a turn in battle: the fighter becomes the current one and its turn sequence
    /// runs until Deselect stops it.
    /// </summary>
    void Select(Fighter chosen)
    {
        fighter = chosen;
        Battle.CurrentFighterID = chosen.CombatID;
        turn = Run(chosen.Turn());
        Battle.FormationCommand.Formation(true);
        // A fighter without a character has no chair to mark.
        if (chosen.Character is { } hero) CharacterUI.Instance.SelectCharacter(hero.Chair);
        ShowChoice();
    }

    /// <summary>
    /// Also runs when nobody is picked, as on closing; the fighter's own steps are then skipped and
    /// the rest is reset all the same.
    /// </summary>
    void Deselect()
    {
        turn?.Stop();
        fighter?.EndTurn();
        Battle.FormationCommand.Formation(false);
        Battle.CurrentFighterID = GroundCombatManager.Nobody;
        // Cleared before ShowChoice, which would otherwise still offer swaps with this fighter.
        fighter = null;
        CharacterUI.Instance.DeselecAll();
        ShowChoice();
    }

    void OnChangeFormationStart()
    {
        moving = true;
        UI.BlockBackToBridge(true);
    }

    void OnChangeFormationEnd()
    {
        moving = false;
        UI.BlockBackToBridge(false);
        Deselect();
    }

    /// <summary>The chairs are still there to be taken, and whoever sits down has a tile, too.</summary>
    void ShowNewcomer()
    {
        // Lifts the lock and drops the selection before the field is set up again.
        OnChangeFormationEnd();
        Battle.SetupOnlyFormation();
        // Deselect has written the tooltips already, but before the field was set up for the
        // newcomer.
        ShowChoice();
    }

    void ShowChoice()
    {
        UI.ShowHint(isSelected: fighter != null);
        foreach (var other in Battle.FightersLeft)
        {
            // With nobody picked each fighter names its row; with A picked, A offers to stay and B
            // to swap with A.
            var words = fighter == null ? FormationUI.NameOf(other.Formation)
                : other == fighter ? "FORMATION-STAY"
                : new UiText("FORMATION-SWAP", fighter.DisplayName);
            other.SetTooltip(UiText.Composed(() => other.DisplayName), words);
        }
    }
}
