"""Race passes, challenges and the wheel."""

from names import SERIES


def currency(kind, amount):
    return {"Type": "CURRENCY", "Currency": kind, "BaseAmount": amount}


def booster(pack):
    return {"Type": "BOOSTER", "BoosterID": pack, "Amount": 1}


def drink(drink_id, amount=1):
    return {"Type": "DRINK", "DrinkID": drink_id, "Amount": amount}


def race_pass():
    """Three levels bring about two packs and 1,000 coins, every tenth a better pack."""
    best = {9: 1, 19: 2, 29: 3, 39: 4}
    levels = []
    for i in range(40):
        free, premium = (
            (currency("SOFT", 500), booster(0)),
            (drink(1 + i // 3 % 6), currency("SOFT", 500)),
            (booster(0), currency("HARD", 5)),
        )[i % 3]
        if i in best:
            premium = booster(best[i])
        elif i % 10 == 4:
            premium = currency("PREMIUM_WHEEL_SPIN", 1)
        levels.append({"ID": i, "PointToUnlock": 30 + i, "FreeReward": free,
                       "PremiumReward": premium})
    return [{"ID": 0, "racePassLevels": levels}]


def grand_prix_race_pass():
    """80 points are a perfect weekend: 14 of the qualifying, 21 of the sprint, 45 of the race."""
    rewards = (
        (currency("SOFT", 500), drink(3)), (currency("HARD", 5), currency("SOFT", 500)),
        (booster(0), drink(4)), (currency("SOFT", 1000), currency("HARD", 10)),
        (booster(1), drink(6)), (currency("SOFT", 1500), currency("PREMIUM_WHEEL_SPIN", 1)),
        (currency("HARD", 20), booster(1)), (booster(2), currency("SOFT", 2500)),
    )
    return [{"ID": 1, "racePassLevels": [
        {"ID": i, "PointToUnlock": 10, "FreeReward": free, "PremiumReward": premium}
        for i, (free, premium) in enumerate(rewards)]}]


# What is reported when the player does something: action, objective and conditions. The text stands
# before the number, so that no language has to bend a word for it.
GOALS = {
    "Play": ("Play", "Race", ()),
    "Win": ("Win", "Race", ()),
    "WinStreak": ("Win", "Race", ()),
    "Finish": ("Complete", "Race", ()),
    "Coins": ("Collect", "Currencies", (("CurrencyTypeCondition", "CurrencyType", "SOFT"),)),
    "Gems": ("Collect", "Currencies", (("CurrencyTypeCondition", "CurrencyType", "HARD"),)),
    "RacePoints": ("Collect", "RacePoints", ()),
    "Packs": ("Open", "Booster", ()),
    "Riders": ("Upgrade", "Pilot", ()),
    "Parts": ("Upgrade", "Part", ()),
    "Boosts": ("Use", "Boost", ()),
    "Wheel": ("Spin", "Wheel", ()),
    "Advertisements": ("Watch", "Ad", ()),
    "DailyChallenges": ("Complete", "Challenge",
                        (("ChallengeTypeCondition", "ChallengeType", "Daily"),)),
    "Login": ("Login", None, ()),
}

# Goal, amount, tickets. Each can be finished on its day.
DAILY = (
    ("Play", 3, 10), ("Play", 5, 15), ("Play", 8, 25), ("Win", 1, 10), ("Win", 2, 15),
    ("Win", 4, 30), ("WinStreak", 2, 20), ("Finish", 4, 10), ("Finish", 7, 20),
    ("Coins", 1500, 10), ("Coins", 4000, 20), ("RacePoints", 60, 15), ("RacePoints", 150, 30),
    ("Packs", 1, 10), ("Packs", 3, 25), ("Riders", 1, 20), ("Parts", 1, 20), ("Boosts", 2, 15),
    ("Wheel", 1, 10), ("DailyChallenges", 4, 30),
)
SEASON = (
    ("Play", 30, 60), ("Play", 60, 100), ("Play", 90, 150), ("Win", 15, 70), ("Win", 30, 110),
    ("Win", 45, 150), ("WinStreak", 3, 70), ("WinStreak", 4, 100), ("WinStreak", 5, 150),
    ("Finish", 40, 60), ("Finish", 80, 110), ("Coins", 25000, 60), ("Coins", 60000, 100),
    ("Coins", 120000, 150), ("Gems", 60, 70), ("Gems", 150, 120), ("RacePoints", 800, 70),
    ("RacePoints", 1600, 110), ("RacePoints", 2400, 150), ("Packs", 15, 60), ("Packs", 35, 120),
    ("Riders", 5, 80), ("Parts", 12, 100), ("Boosts", 12, 60), ("Boosts", 25, 100), ("Wheel", 7, 60),
    ("Advertisements", 10, 60), ("DailyChallenges", 20, 80), ("DailyChallenges", 40, 130),
    ("Login", 7, 80),
)

GOAL_TEXTS = {
    "Play": {
        "en": "Race duels in your highest series", "fr": "Disputer des duels dans ta plus haute série",
        "es": "Corre duelos en tu serie más alta", "de": "Fahre Duelle in deiner höchsten Serie",
        "it": "Corri duelli nella tua serie più alta",
        "pt": "Corra duelos na sua série mais alta", "id": "Balapan duel di seri tertinggimu",
        "tr": "En yüksek serinde düello yap", "ja": "最上位シリーズでデュエルに出走",
        "ko": "최고 시리즈에서 대결 참가", "ar": "خض مبارزات في أعلى سلسلة لديك",
        "ru": "Дуэли в высшей из твоих серий"},
    "Win": {
        "en": "Win duels in your highest series", "fr": "Gagner des duels dans ta plus haute série",
        "es": "Gana duelos en tu serie más alta", "de": "Gewinne Duelle in deiner höchsten Serie",
        "it": "Vinci duelli nella tua serie più alta", "pt": "Vença duelos na sua série mais alta",
        "id": "Menangkan duel di seri tertinggimu", "tr": "En yüksek serinde düello kazan",
        "ja": "最上位シリーズでデュエルに勝利", "ko": "최고 시리즈에서 대결 승리",
        "ar": "اربح مبارزات في أعلى سلسلة لديك", "ru": "Победы в дуэлях в высшей из твоих серий"},
    "WinStreak": {
        "en": "Win duels in a row in your highest series",
        "fr": "Gagner des duels d’affilée dans ta plus haute série",
        "es": "Gana duelos seguidos en tu serie más alta",
        "de": "Gewinne Duelle in Folge in deiner höchsten Serie",
        "it": "Vinci duelli di fila nella tua serie più alta",
        "pt": "Vença duelos seguidos na sua série mais alta",
        "id": "Menangkan duel berturut-turut di seri tertinggimu",
        "tr": "En yüksek serinde üst üste düello kazan", "ja": "最上位シリーズでデュエルに連勝",
        "ko": "최고 시리즈에서 대결 연승", "ar": "اربح مبارزات متتالية في أعلى سلسلة لديك",
        "ru": "Победы в дуэлях подряд в высшей из твоих серий"},
    "Finish": {
        "en": "Finish races", "fr": "Terminer des courses", "es": "Termina carreras",
        "de": "Beende Rennen", "it": "Completa gare", "pt": "Termine corridas",
        "id": "Selesaikan balapan", "tr": "Yarış tamamla", "ja": "レースを完走", "ko": "레이스 완주",
        "ar": "أكمل سباقات", "ru": "Завершённые гонки"},
    "Coins": {
        "en": "Collect coins", "fr": "Récolter des pièces d’or", "es": "Consigue monedas",
        "de": "Sammle Münzen", "it": "Raccogli monete", "pt": "Junte moedas",
        "id": "Kumpulkan koin", "tr": "Altın topla", "ja": "コインを獲得", "ko": "코인 획득",
        "ar": "اجمع عملات", "ru": "Собранные монеты"},
    "Gems": {
        "en": "Collect gems", "fr": "Récolter des gemmes", "es": "Consigue gemas",
        "de": "Sammle Edelsteine", "it": "Raccogli gemme", "pt": "Junte gemas",
        "id": "Kumpulkan permata", "tr": "Mücevher topla", "ja": "ジェムを獲得", "ko": "보석 획득",
        "ar": "اجمع جواهر", "ru": "Собранные самоцветы"},
    "RacePoints": {
        "en": "Collect race points", "fr": "Récolter des points de course",
        "es": "Consigue puntos de carrera", "de": "Sammle Rennpunkte", "it": "Raccogli punti gara",
        "pt": "Junte pontos de corrida", "id": "Kumpulkan poin balapan", "tr": "Yarış puanı topla",
        "ja": "レースポイントを獲得", "ko": "레이스 포인트 획득", "ar": "اجمع نقاط السباق",
        "ru": "Собранные гоночные очки"},
    "Packs": {
        "en": "Open packs", "fr": "Ouvrir des packs", "es": "Abre sobres", "de": "Öffne Packs",
        "it": "Apri pacchetti", "pt": "Abra pacotes", "id": "Buka paket", "tr": "Paket aç",
        "ja": "パックを開封", "ko": "팩 열기", "ar": "افتح حزمًا", "ru": "Открытые наборы"},
    "Riders": {
        "en": "Upgrade riders", "fr": "Améliorer des pilotes", "es": "Mejora pilotos",
        "de": "Verbessere Fahrer", "it": "Migliora piloti", "pt": "Melhore pilotos",
        "id": "Tingkatkan pembalap", "tr": "Sürücü geliştir", "ja": "ライダーを強化",
        "ko": "라이더 강화", "ar": "رقِّ الدراجين", "ru": "Улучшения гонщиков"},
    "Parts": {
        "en": "Upgrade bike parts", "fr": "Améliorer des pièces de moto",
        "es": "Mejora piezas de moto", "de": "Verbessere Motorradteile",
        "it": "Migliora parti della moto", "pt": "Melhore peças da moto",
        "id": "Tingkatkan suku cadang motor", "tr": "Motosiklet parçası geliştir",
        "ja": "バイクパーツを強化", "ko": "바이크 부품 강화", "ar": "رقِّ قطع الدراجة",
        "ru": "Улучшения деталей мотоцикла"},
    "Boosts": {
        "en": "Use drinks or boosts", "fr": "Utiliser des boissons ou des boosts",
        "es": "Usa bebidas o impulsos", "de": "Nutze Getränke oder Boosts",
        "it": "Usa bevande o boost", "pt": "Use bebidas ou impulsos",
        "id": "Gunakan minuman atau dorongan", "tr": "İçecek veya güçlendirme kullan",
        "ja": "ドリンクかブーストを使用", "ko": "음료 또는 부스트 사용",
        "ar": "استخدم مشروبات أو تعزيزات", "ru": "Использованные напитки и усиления"},
    "Wheel": {
        "en": "Spin the wheel", "fr": "Tourner la roue", "es": "Gira la rueda",
        "de": "Drehe das Glücksrad", "it": "Gira la ruota", "pt": "Gire a roda", "id": "Putar roda",
        "tr": "Çarkı çevir", "ja": "ホイールを回す", "ko": "휠 돌리기", "ar": "أدر العجلة",
        "ru": "Вращения колеса"},
    "Advertisements": {
        "en": "Watch advertisements for rewards", "fr": "Regarder des publicités récompensées",
        "es": "Mira anuncios con recompensa", "de": "Sieh Werbung für Belohnungen",
        "it": "Guarda pubblicità con premio", "pt": "Veja anúncios com recompensa",
        "id": "Tonton iklan berhadiah", "tr": "Ödüllü reklam izle", "ja": "報酬つき広告を視聴",
        "ko": "보상 광고 시청", "ar": "شاهد إعلانات بمكافأة", "ru": "Просмотры рекламы за награду"},
    "DailyChallenges": {
        "en": "Complete daily challenges", "fr": "Réussir des défis du jour",
        "es": "Completa desafíos diarios", "de": "Schließe tägliche Aufgaben ab",
        "it": "Completa sfide giornaliere", "pt": "Complete desafios diários",
        "id": "Selesaikan tantangan harian", "tr": "Günlük görev tamamla",
        "ja": "デイリーチャレンジを達成", "ko": "일일 도전 완료", "ar": "أكمل التحديات اليومية",
        "ru": "Выполненные задания дня"},
    "Login": {
        "en": "Play on days in a row", "fr": "Jouer des jours d’affilée",
        "es": "Juega días seguidos", "de": "Spiele an Tagen in Folge",
        "it": "Gioca per giorni di fila", "pt": "Jogue em dias seguidos",
        "id": "Main pada hari berturut-turut", "tr": "Üst üste her gün oyna",
        "ja": "連続でプレイした日数", "ko": "연속 플레이 일수", "ar": "العب أيامًا متتالية",
        "ru": "Игра по дням подряд"},
}


def text_key(goal, amount):
    return f"Challenge.{goal}.{amount}"


def challenge_texts():
    texts = {}
    for goal, amount, _ in (*DAILY, *SEASON):
        for language, text in GOAL_TEXTS[goal].items():
            colon = " :" if language == "fr" else ":"
            texts.setdefault(language, {})[text_key(goal, amount)] = f"{text}{colon} {amount}"
    return texts


def challenges(kind, rows):
    items = []
    for i, (goal, amount, tickets) in enumerate(rows, 1):
        action, objective, conditions = GOALS[goal]
        items.append({
            "ID": i, "Type": kind, "Action": action,
            "Target": {"Objective": objective, "Conditions": [
                {"Type": name, "Name": name, member: value} for name, member, value in conditions]},
            "LocalizationKey": text_key(goal, amount), "Amount": amount,
            "ChallengeCoinsAmount": tickets, "Consecutive": goal == "WinStreak",
        })
    return {"Items": items}


def weighted(weight, reward):
    return {**reward, "Weight": weight}


def wheel():
    """The wheel of series 0 is that of a player who has none yet."""
    series = []
    for serie in range(SERIES + 1):
        own = max(serie, 1)
        rider = {"Type": "PILOT", "PilotID": 2 * own - 1, "Amount": 3}
        part = {"Type": "BIKEPART", "BikePartID": 100 + own - 1, "Amount": 3}
        series.append({
            "SeriesID": serie,
            "Free": {
                "Rewards": [weighted(30, currency("SOFT", 200)), weighted(25, currency("SOFT", 400)),
                            weighted(15, drink(1)), weighted(15, drink(3)), weighted(10, part),
                            weighted(10, rider)],
                "RareRewards": [weighted(50, booster(0)), weighted(30, currency("HARD", 5)),
                                weighted(20, currency("PREMIUM_WHEEL_SPIN", 1))],
            },
            "Paid": {
                "Rewards": [weighted(30, currency("SOFT", 800)),
                            weighted(25, currency("SOFT", 1500)), weighted(15, drink(5, 2)),
                            weighted(15, drink(7)), weighted(10, {**part, "Amount": 8}),
                            weighted(10, {**rider, "Amount": 8})],
                "RareRewards": [weighted(50, booster(1)), weighted(30, currency("HARD", 20)),
                                weighted(20, booster(2))],
            },
        })
    return {"SlotsCount": 6, "RareRewardSlots": 2, "Series": series}


def tables():
    return {
        "RACE_PASSES": race_pass(),
        "GRAND_PRIX_RACE_PASSES": grand_prix_race_pass(),
        "PREVIOUS_RACE_PASSES": [],
        "CHALLENGES_DAILY": challenges("Daily", DAILY),
        "CHALLENGES_SEASON": challenges("Season", SEASON),
        "WHEEL_SPIN": wheel(),
        "AD_STREAK_MENU_REWARD": [currency("SOFT", 300), currency("HARD", 5), booster(0)],
    }
