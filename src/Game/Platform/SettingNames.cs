namespace Velmoria;

// Numbers of the settings in sys_save, the system record. They stand in every player's file and never change.
public sealed partial class gameSystem
{
    public const int SYS_STARTED = 0; // 1 once the game has been started
    public const int SYS_MUSIC = 2; // music volume, 0..100
    public const int SYS_VIBRATION = 3; // 1 on
    public const int SYS_LAST_FILE = 4; // file used last, 0..3
    public const int SYS_TEXT_SPEED = 6; // 0 slow, 1 normal, 2 at once; no screen sets it
    public const int SYS_ALWAYS_DASH = 9; // 1: the player always runs; no screen sets it
    public const int SYS_DROP_KEY = 13; // 1: one key of the field does nothing; no screen sets it
    public const int SYS_QUICK_SAVED = 17; // 1 once an automatic save exists
    public const int SYS_NEAREST_FINGER = 18; // 1: fingers are told apart by their place
    public const int SYS_CLEARED = 19; // 1 once the game was cleared
    public const int SYS_MUTE = 20; // 1: no sound at all
    public const int SYS_BATTLE_EFFECTS = 22; // 1 shown
    public const int SYS_FAST_SCENES = 24; // low bits: people in scenes walk faster; no screen sets it
    public const int SYS_DIFFICULTY = 25; // 0 easy .. 3 expert, as the options show it
    public const int SYS_EFFECTS = 26; // effect volume, 0..100
    public const int SYS_VOICES = 27; // voice volume, 0..100
    public const int SYS_CONTROL = 28; // 0 tap, 1 tap straight ahead, 2 pad, 3 large pad
    public const int SYS_HEAL_BUTTON = 29; // 1 shown
    public const int SYS_GAMEPAD = 31; // 1 while a gamepad or keyboard is in use
    public const int SYS_STORE_SEEN = 32; // 1 once the store page was opened
    public const int SYS_LAST_PAD = 42; // pad size chosen last, 0 or 1
    public const int SYS_KEPT_MODELS = 43; // party models kept between battles, 0..4
    public const int SYS_CONTROL_ALPHA = 44; // visibility of the controls, 10..100
    public const int SYS_BATTLE_SHORTCUT = 45; // 1: weak enemies are beaten at once
    public const int SYS_TAP_EFFECTS = 46; // 1 shown
    public const int SYS_AUTO_MOVE = 51; // 1: a direction pressed once holds until Confirm
    public const int SYS_ENCOUNTERS = 54; // 0 half, 1 normal, 2 double
    public const int SYS_SAVE_BUTTON = 55; // 1 shown
    public const int SYS_MAP_BUTTON = 56; // 1 shown
    public const int SYS_LAST_TAP = 62; // way of tapping chosen last, 0 or 1
    public const int SYS_SOLID_MENUS = 63; // 1: menus hide what lies behind them
    public const int SYS_MINI_MAP = 65; // 0 off, 1 small, 2 large
    public const int SYS_SPOILS = 68; // battles towards a gift, 0..5
    public const int SYS_SPOILS2 = 69; // the same for another gift, 0..6
    public const int SYS_MILESTONE = 70; // 1 once any story has passed its milestone
    public const int SYS_CHALLENGE_STEP = 77; // + 0..3: damage once reached in the challenge
    public const int SYS_CONTROLLER = 101; // 1: a controller that types letters is in use
    public const int SYS_BUTTONS = 102; // 7 buttons: confirm, back, menu, soft key 2 and three that screens choose
    public const int SYS_FULL_SCREEN = 110; // 1: the picture fills the display
    public const int SYS_PAD_X = 200; // 2 bytes: how far the pad was moved
    public const int SYS_PAD_Y = 202; // 2 bytes
    public const int SYS_AD_COUNTS = 252; // 4 counts of moments at which an advertisement may be due
}
