/*
 * Holds one fixed table of countries and derives from it the names, the codes and a map from name
 * to code. The names serve both as what the registration page offers and as the keys by which
 * TessarinAccountManager finds the code to send, so a name changed here changes in both places at
 * once. GetCountryInfo builds a separate dictionary on each call, which matters because the
 * manager clears its own when the account window closes. Names are compared exactly, including
 * upper and lower case.
 */
namespace Orvane.Tessarin;

/// <summary>The countries that the account service knows, with their ISO 3166-1 codes. It still has AN and CS.</summary>
public static class CountryInfo
{
    /// <summary>
    /// Each entry is a code of two letters, one space and the name, cut by position and not by
    /// searching: "AF Afghanistan" gives "AF" from the first two characters and "Afghanistan" from
    /// the fourth onwards. Commas and further spaces therefore stay in the name, as in "KR Korea,
    /// Republic of". Names must be unique, because ToDictionary throws on a repeated key. The order
    /// here does not reach the player, since the registration page sorts the names itself. The
    /// table must stay above the two lists: static initialisers run from top to bottom, and the
    /// lists would otherwise read it while it is still null.
    /// </summary>
    static readonly string[] table =
    [
        "AF Afghanistan", "AL Albania", "DZ Algeria", "AS American Samoa", "AD Andorra", "AO Angola", "AI Anguilla",
        "AQ Antarctica", "AG Antigua and Barbuda", "AR Argentina", "AM Armenia", "AW Aruba", "AU Australia", "AT Austria",
        "AZ Azerbaijan", "BS Bahamas", "BH Bahrain", "BD Bangladesh", "BB Barbados", "BY Belarus", "BE Belgium", "BZ Belize",
        "BJ Benin", "BM Bermuda", "BT Bhutan", "BO Bolivia", "BA Bosnia and Herzegovina", "BW Botswana", "BV Bouvet Island",
        "BR Brazil", "IO British Indian Ocean Territory", "BN Brunei Darussalam", "BG Bulgaria", "BF Burkina Faso", "BI Burundi",
        "KH Cambodia", "CM Cameroon", "CA Canada", "CV Cape Verde", "KY Cayman Islands", "CF Central African Republic", "TD Chad",
        "CL Chile", "CN China", "CX Christmas Island", "CC Cocos (Keeling) Islands", "CO Colombia", "KM Comoros", "CG Congo",
        "CD Congo, the Democratic Republic of the", "CK Cook Islands", "CR Costa Rica", "CI Cote D'Ivoire", "HR Croatia",
        "CU Cuba", "CY Cyprus", "CZ Czech Republic", "DK Denmark", "DJ Djibouti", "DM Dominica", "DO Dominican Republic",
        "EC Ecuador", "EG Egypt", "SV El Salvador", "GQ Equatorial Guinea", "ER Eritrea", "EE Estonia", "ET Ethiopia",
        "FK Falkland Islands (Malvinas)", "FO Faroe Islands", "FJ Fiji", "FI Finland", "FR France", "GF French Guiana",
        "PF French Polynesia", "TF French Southern Territories", "GA Gabon", "GM Gambia", "GE Georgia", "DE Germany", "GH Ghana",
        "GI Gibraltar", "GR Greece", "GL Greenland", "GD Grenada", "GP Guadeloupe", "GU Guam", "GT Guatemala", "GN Guinea",
        "GW Guinea-Bissau", "GY Guyana", "HT Haiti", "HM Heard Island and Mcdonald Islands", "VA Holy See (Vatican City State)",
        "HN Honduras", "HK Hong Kong", "HU Hungary", "IS Iceland", "IN India", "ID Indonesia", "IR Iran, Islamic Republic of",
        "IQ Iraq", "IE Ireland", "IL Israel", "IT Italy", "JM Jamaica", "JP Japan", "JO Jordan", "KZ Kazakhstan", "KE Kenya",
        "KI Kiribati", "KP Korea, Democratic People's Republic of", "KR Korea, Republic of", "KW Kuwait", "KG Kyrgyzstan",
        "LA Lao People's Democratic Republic", "LV Latvia", "LB Lebanon", "LS Lesotho", "LR Liberia", "LY Libyan Arab Jamahiriya",
        "LI Liechtenstein", "LT Lithuania", "LU Luxembourg", "MO Macao", "MK Macedonia, the Former Yugoslav Republic of",
        "MG Madagascar", "MW Malawi", "MY Malaysia", "MV Maldives", "ML Mali", "MT Malta", "MH Marshall Islands", "MQ Martinique",
        "MR Mauritania", "MU Mauritius", "YT Mayotte", "MX Mexico", "FM Micronesia, Federated States of",
        "MD Moldova, Republic of", "MC Monaco", "MN Mongolia", "MS Montserrat", "MA Morocco", "MZ Mozambique", "MM Myanmar",
        "NA Namibia", "NR Nauru", "NP Nepal", "NL Netherlands", "AN Netherlands Antilles", "NC New Caledonia", "NZ New Zealand",
        "NI Nicaragua", "NE Niger", "NG Nigeria", "NU Niue", "NF Norfolk Island", "MP Northern Mariana Islands", "NO Norway",
        "OM Oman", "PK Pakistan", "PW Palau", "PS Palestinian Territory, Occupied", "PA Panama", "PG Papua New Guinea",
        "PY Paraguay", "PE Peru", "PH Philippines", "PN Pitcairn", "PL Poland", "PT Portugal", "PR Puerto Rico", "QA Qatar",
        "RE Reunion", "RO Romania", "RU Russian Federation", "RW Rwanda", "SH Saint Helena", "KN Saint Kitts and Nevis",
        "LC Saint Lucia", "PM Saint Pierre and Miquelon", "VC Saint Vincent and the Grenadines", "WS Samoa", "SM San Marino",
        "ST Sao Tome and Principe", "SA Saudi Arabia", "SN Senegal", "CS Serbia and Montenegro", "SC Seychelles",
        "SL Sierra Leone", "SG Singapore", "SK Slovakia", "SI Slovenia", "SB Solomon Islands", "SO Somalia", "ZA South Africa",
        "GS South Georgia and the South Sandwich Islands", "ES Spain", "LK Sri Lanka", "SD Sudan", "SR Suriname",
        "SJ Svalbard and Jan Mayen", "SZ Swaziland", "SE Sweden", "CH Switzerland", "SY Syrian Arab Republic",
        "TW Taiwan, Province of China", "TJ Tajikistan", "TZ Tanzania, United Republic of", "TH Thailand", "TL Timor-Leste",
        "TG Togo", "TK Tokelau", "TO Tonga", "TT Trinidad and Tobago", "TN Tunisia", "TR Turkey", "TM Turkmenistan",
        "TC Turks and Caicos Islands", "TV Tuvalu", "UG Uganda", "UA Ukraine", "AE United Arab Emirates", "GB United Kingdom",
        "US United States", "UM United States Minor Outlying Islands", "UY Uruguay", "UZ Uzbekistan", "VU Vanuatu", "VE Venezuela",
        "VN Viet Nam", "VG Virgin Islands, British", "VI Virgin Islands, US", "WF Wallis and Futuna", "EH Western Sahara",
        "YE Yemen", "ZM Zambia", "ZW Zimbabwe",
    ];

    /// <summary>
    /// Worked out once, when the class is initialised, and in the table's order. Abbreviations is
    /// cut from the same table, so index 0 is "Afghanistan" here and "AF" there; GetCountryInfo
    /// relies on this when it zips the two lists. Sorting or filtering one of them alone would give
    /// countries the wrong codes without any error.
    /// </summary>
    public static IReadOnlyList<string> Names { get; } = [.. table.Select(entry => entry[3..])];

    /// <summary>The code of the name at the same index.</summary>
    public static IReadOnlyList<string> Abbreviations { get; } = [.. table.Select(entry => entry[..2])];

    /// <summary>A new map from the names of the countries to their codes.</summary>
    public static Dictionary<string, string> GetCountryInfo() => Names.Zip(Abbreviations).ToDictionary();
}
